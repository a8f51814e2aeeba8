namespace Tavro.Game;

/// <summary>The players go to bed, and the night passes.</summary>
public sealed class TavroFlow_CharacterGoToSleep : StoryCommand
{
    public SceneItem bed;

    protected override void Do()
    {
        if (bed.Find<TavroInteractableSpawnedObjectBed>() is { } found)
            TavroMainController.core?.GoToSleep(found);
    }
}

/// <summary>Everybody wakes up at home: the scene has shown the night.</summary>
public sealed class TavroFlow_EndNight : StoryCommand
{
    protected override void Do() => TavroMainController.core?.EndNight();
}
