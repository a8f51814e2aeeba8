using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Marks the one whom a spell is meant for, while it is cast.</summary>
public sealed class TavroSkillTargetEffect() : TavroTargetRing("aim")
{
    public void FollowTarget(SceneObject t) => Follow(t);
    public void Deactivate() => Leave();
}
