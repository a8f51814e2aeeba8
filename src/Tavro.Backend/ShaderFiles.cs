/*
 * Reads shader sources as text from the shaders folder beside the program.
 */
namespace Tavro.Backend;

internal static class ShaderFiles
{
    public static string Read(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "shaders", name));
}
