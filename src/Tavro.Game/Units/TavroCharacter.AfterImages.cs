/*
 * Trails fading copies of the character: LeaveAfterImages switches a ghosting component on or off,
 * and LookLikeMe, handed to it as Dress, gives a copy the character's present look.
 */
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Whoever rolls leaves pale images of himself behind, which fade at once.</summary>
public partial class TavroCharacter
{
    private const float ImagesEvery = 0.07f;

    /// <summary>
    /// The new rig here is only a placeholder, which LookLikeMe replaces with the character's own.
    /// </summary>
    private static readonly Template _afterImage = new("after-image", static () => new("after-image")
    {
        Components = { new Figure(new Rig()) { CastsShadow = false, Shade = 0 }, new TavroObjectFadeOut { showDelay = 0, fadeOutDelay = 0.3f, maxAlpha = 0.6f } },
    });

    private TavroObjectSpriteGhosting? _afterImages;

    private void LeaveAfterImages(bool on)
    {
        // Made at the first switching on, then kept and reused; switching off before that does
        // nothing.
        if (on)
            _afterImages ??= Object.Add(new TavroObjectSpriteGhosting { ghostObject = _afterImage, target = Object, animDelay = ImagesEvery, Dress = LookLikeMe });
        if (_afterImages != null)
            _afterImages.Enabled = on;
    }

    private void LookLikeMe(SceneObject ghost)
    {
        var image = ghost.Get<Figure>();
        (image.Rig, image.Pose, image.Lift) = (Figure.Rig, Get<Animated>().Picture.At(1), Figure.Lift);
        (image.Tint.Colour, image.Tint.Flash) = (new(0.9f, 1, 1.1f), new(0, 0.07f, 0.16f));
        // Emptied first, or the character's things would be added to those already held.
        image.Held.Clear();
        image.Held.AddRange(Figure.Held);
    }
}
