/*
 * A row that steps through numbered values and shows the name of each. Arrows, sideways steps and
 * confirming all go through Step, which stops at both ends instead of wrapping, and writes the
 * option through Change.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>One of several values, with arrows to the one before and after.</summary>
public sealed class TavroGameOptionItemPagination : TavroGameOptionItem
{
    private readonly Option<int> _option;
    private readonly Func<int, string> _name;
    private readonly int _count;
    private readonly Label _value = new("", 22) { Weight = Weight.Bold, Align = Align.Center, W = 250, MinFont = 15 };
    private readonly Widget _previous, _next;

    /// <param name="name">The term or text of a value.</param>
    public TavroGameOptionItemPagination(string term, Option<int> option, int count, Func<int, string> name) : base(term, option)
    {
        (_option, _count, _name) = (option, count, name);
        _previous = new IconView("next", 26) { Rotation = 180, CatchesPointer = true, Click = () => Step(-1) };
        _next = new IconView("next", 26) { CatchesPointer = true, Click = () => Step(1) };
        Children.Add([_previous, _value, _next]);
    }

    /// <summary>The values before this one are not offered.</summary>
    public int First { get; init; }

    /// <summary>
    /// Brings a stored value into the offered range without writing it back: with First 1 and four
    /// values, a stored 0 shows as 1, and a step on stores 2. First must not lie above the last
    /// index, or Clamp throws.
    /// </summary>
    private int Value => Math.Clamp(_option.Value, First, _count - 1);

    protected override void Refresh()
    {
        // An arrow that leads nowhere is only dimmed; it can still be clicked, and Step then does
        // nothing.
        _value.Term = _name(Value);
        (_previous.Alpha, _next.Alpha) = (Value > First ? 1 : 0.25f, Value < _count - 1 ? 1 : 0.25f);
    }

    public override void Step(int by)
    {
        int value = Math.Clamp(Value + by, First, _count - 1);
        // At an end there is neither sound nor change, so the option is not applied for nothing.
        if (value == Value)
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Change(() => _option.Value = value);
    }

    protected override void Choose() => Step(1);
}
