/*
 * A row without a value: the base gets no option, so there is nothing to show or take back, and
 * confirming only plays a sound and runs the given action.
 */
namespace Tavro.Game;

public sealed class TavroGameOptionItemButton(string term, Action act) : TavroGameOptionItem(term, null)
{
    public override (string, string) Hint => ("Select", "Select");

    protected override void Refresh() { }

    protected override void Choose()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        act();
    }
}
