using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What is written on a thing, and who reads it.</summary>
public abstract partial class TavroInteractableObject
{
    /// <summary>How many stand before it and read.</summary>
    private int _readers;

    /// <summary>The term of what can be read on it beside everything else; none for nothing.</summary>
    [Names<Terms>] public string Note { get; set; } = "";

    /// <summary>What its prompt says for that: letters are read, and everything else is looked at.</summary>
    [NamesNothing] public string NotePrompt { get; set; } = "Read";

    protected IEnumerable<TavroIslandObjectUIKeyAction> ReadNote(int key = 0) => Note.Length == 0 ? [] :
        [Tell(NotePrompt, () => Written ?? GameLoop.Current.Terms.Translate(Note), key)];

    /// <summary>Shows a text over it to whoever asks.</summary>
    protected TavroIslandObjectUIKeyAction Tell(string label, Func<string> text, int key = 0) =>
        new(label, reader => Routine.Run(IERead(reader.character!, text(), hasMore: GetActions(reader).Skip(1).Any()), this)) { Key = key };

    /// <summary>A text is over it until the last reader walks off or has to fight, or for so many seconds.</summary>
    /// <param name="hasMore">It leaves room for what can be done meanwhile.</param>
    protected IEnumerator<Wait> IERead(TavroCharacter reader, string text, float seconds = 0, bool hasMore = false)
    {
        const float walksOffAt = 1;
        _readers++;
        TavroWorldNews.ThingRead.Raise((this, text, hasMore));
        try
        {
            for (float time = 0; seconds == 0 || time < seconds; time += Clock.Delta)
            {
                yield return Wait.Frame;
                if (!reader.IsLive() || !reader.IsActive() || reader.curState is TGC.UnitState.Attack or TGC.UnitState.Flinch
                    || Vector3.Distance(reader.Object.Position, Object.Position) > Reach + walksOffAt)
                    break;
            }
        }
        finally
        {
            _readers--;
        }
        if (_readers == 0)
            TavroWorldNews.ThingRead.Raise((this, "", false));
    }

    /// <summary>The story has something else to say here than usual.</summary>
    protected string? Written => TavroGameEventMgr.core?.GetWriting(Object.Name);
}
