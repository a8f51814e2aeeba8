namespace Tavro.Game;

/// <summary>Sends the players to bed, and lets the night pass.</summary>
public sealed class TavroFlow_CharacterGoToSleep : StoryCommand
{
    public SceneItem bed;

    protected override void Do()
    {
        if (bed.Find<TavroInteractableSpawnedObjectBed>() != null)
            TavroMainController.core?.GoToSleepWithoutAnimation();
    }
}

/// <summary>Lets everybody wake up at home: the scene has shown the night.</summary>
public sealed class TavroFlow_EndNight : StoryCommand
{
    protected override void Do() => TavroMainController.core?.EndNight();
}
