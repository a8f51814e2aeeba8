namespace Tavro.Game;

/// <summary>The letters of a mailbox.</summary>
public sealed class TavroMenuMail : TavroMenuWithTab
{
    public void Show(TavroInteractableObjectMail mailbox) => Show("Menu/Mail", new TavroPanelMail(mailbox));
}
