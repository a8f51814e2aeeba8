using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Pictures that are drawn into.</summary>
internal static class Targets
{
    public static RenderTexture2D Color(int width, int height)
    {
        var target = LoadRenderTexture(Math.Max(1, width), Math.Max(1, height));
        SetTextureFilter(target.Texture, TextureFilter.Bilinear);
        SetTextureWrap(target.Texture, TextureWrap.Clamp);
        return target;
    }

    /// <summary>Nothing but depth, which the library's own call cannot make.</summary>
    public static RenderTexture2D Depth(int side)
    {
        var target = new RenderTexture2D { Id = Rlgl.LoadFramebuffer() };
        target.Texture.Width = target.Texture.Height = side;
        target.Depth = new Texture2D { Id = Rlgl.LoadTextureDepth(side, side, false), Width = side, Height = side, Mipmaps = 1 };
        Rlgl.FramebufferAttach(target.Id, target.Depth.Id, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        return target;
    }

    /// <summary>What is drawn next goes to the window again.</summary>
    public static void End()
    {
#pragma warning disable RS0030      // the one place that ends a pass
        EndTextureMode();
#pragma warning restore RS0030
        Fences.Hold();
    }

    /// <summary>Render textures are stored upside down, hence the negative height.</summary>
    public static void Copy(Texture2D texture, int width, int height) =>
        DrawTexturePro(texture, new(0, 0, texture.Width, -texture.Height), new(0, 0, width, height), default, 0, Raylib_cs.Color.White);
}
