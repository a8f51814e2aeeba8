namespace Tavro.Engine.Animation;

/// <summary>Plays an animator for its object, in game time and at the animators' place of the step.</summary>
public sealed class Animated(Animator animator) : Component
{
    public Animator Animator => animator;

    /// <summary>What is seen of it: poses faded over when the clip changes.</summary>
    public AnimatorPicture Picture { get; } = new(animator);

    protected override void OnAnimate()
    {
        animator.Update(Clock.Delta);
        Picture.Update(Clock.Delta);
    }
}
