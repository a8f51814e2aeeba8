using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Somebody who lives here. He turns to whoever comes near, and has something to say.</summary>
public sealed class TavroCharacterNPC : TavroCharacter
{
    private const float NoticesFrom = 3.2f;

    public TavroSavePlayer.NPCSaveData? npcSaveData { get; private set; }

    protected override void OnStart()
    {
        base.OnStart();
        if (TavroUserData.GetSelectedPlayerData() is { } save && unitSOData != null)
            npcSaveData = save.GetNPCSaveData(unitSOData.id) ?? save.AddNewNPC(unitSOData.id, "");
        Routine.Run(IELookAround(), this, Phase.Slow);
    }

    private IEnumerator<Wait> IELookAround()
    {
        // Once a visit they are glad to see whom they know.
        for (bool hasGreeted = false; ;)
        {
            yield return Wait.Frame;
            if (FindNear() is { } near)
            {
                Object.TurnTowards(near.Object.Position - Object.Position, 14);
                if (!hasGreeted && npcSaveData is { playerTalkCount: > 0 })
                    DoEmoticon(TGC.Emoticon.Heart);
                hasGreeted = true;
            }
        }
    }

    /// <summary>The player who is nearest, if he is near at all.</summary>
    private TavroCharacter? FindNear()
    {
        var (nearest, least) = ((TavroCharacter?)null, NoticesFrom);
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.character is { } character && Vector3.Distance(character.Object.Position, Object.Position) is var distance && distance < least)
                (nearest, least) = (character, distance);
        return nearest;
    }
}
