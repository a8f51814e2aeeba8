/*
 * Lists the saved mails of a player beside the letter being read, and lets its gifts be claimed
 * after a question. Opened fills the pile through FillPile, and reaching a row calls Show, which
 * writes the letter anew. Confirming, a click on the current row and the button in the letter all
 * lead to Ask, and only its yes leads to Claim. Claim then builds the pile again and picks the row
 * to go on with, so rows must not be kept across it.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Letters in a pile, the newest on top, and the one that is being read: on its own paper, with a stamp, and with what was in it.</summary>
public sealed class TavroPanelMail(TavroInteractableObjectMail mailbox) : TavroMenuPanel
{
    private static readonly Skin _paper = new(
        new Layer(Color.Hex(0x5A3A1C, 90)) { Radius = 8, Soft = 12, Drop = 6 },
        new Layer(Color.Hex(0xFFFDF4), Color.Hex(0xF8EFD8)) { Radius = 6, Border = 2, Edge = Color.Hex(0xDCC8A0), Grain = 0.08f });
    private static readonly Skin _stamp = new(
        new Layer(Color.Hex(0xFFFFFF)) { Radius = 4, Border = 3, Edge = Color.Hex(0xE2604A) }, new Layer(Color.Hex(0xFBE3D2)) { Radius = 2, Inset = 7 });
    private static readonly Skin _postmark = new(
        new Layer(Color.Clear) { Radius = 200, Border = 3, Edge = Color.Hex(0x6C5A78, 130) },
        new Layer(Color.Clear) { Radius = 200, Inset = 10, Border = 2, Edge = Color.Hex(0x6C5A78, 130) });

    private readonly Column _pile = new() { Gap = 9 }, _letter = new() { Grow = 1, Skin = _paper, Pad = new(44, 34, 44, 30), Gap = 20, Rotation = -0.6f };

    protected override Widget Layout()
    {
        Area.Children.Add(new Sides
        {
            Grow = 1, SideWidth = 780,
            Children = { new ScrollBox { Children = { _pile } }, new Column { Pad = new(10, 8, 10, 12), Children = { _letter } } },
        });
        return Area;
    }

    public override void Opened()
    {
        // The rows have to be there before the base opens the page.
        FillPile();
        base.Opened();
    }

    private void FillPile()
    {
        // Filling with nothing empties the pile, so that a second call does not double the rows.
        Sheet.Fill(_pile);
        // Reads the mails from the last to the first and leaves the order in the save as it is.
        foreach (var mail in Enumerable.Reverse(Save.Mail.allMailSaveData))
            _pile.Children.Add(MakeRow(mail));
        // Without rows nothing calls Show, and the paper would keep the letter that was claimed
        // last.
        if (_pile.Children.Count == 0)
            Sheet.Fill(
                _letter, new Space(), new IconView("mail", 150) { Self = Place.Center, Alpha = 0.35f },
                new Label("Menu/NoMail", 27) { Wrap = true, Align = Align.Center, Color = Theme.InkSoft }, new Space());
    }

    /// <summary>The first click opens a letter. A question would lie over what it says.</summary>
    private TavroMailItem MakeRow(TavroSavePlayer.MailSaveData mail)
    {
        var row = new TavroMailItem(mail) { Reached = () => Show(mail), Confirmed = () => Ask(mail) };
        // A click on another row only moves there; a click on the row that is already current asks
        // about its gifts.
        row.Click = () =>
        {
            if (row == Area.Current)
                Ask(mail);
            else
                Area.Go(row);
        };
        return row;
    }

    private void Show(TavroSavePlayer.MailSaveData mail)
    {
        var (from, day) = (TavroMailItem.PictureOf(mail), TavroMailItem.DayOf(mail));
        var stamp = new Widget
        {
            Size = new(118, 134), Rotation = 4, Skin = _stamp,
            Children =
            {
                new IconView(from, 92) { At = At.Center },
                new Widget
                {
                    At = At.BottomLeft, Pos = new(-56, 22), Size = new(96), Skin = _postmark,
                    Children = { new Label(day, 17) { At = At.Center, Weight = Weight.Bold, Color = Color.Hex(0x6C5A78, 190) } },
                },
            },
        };
        // Gifts without an item are skipped. The slots are made only when the sequence is run
        // through, so a mail without gifts makes none.
        var gifts = mail.items.Where(static gift => gift.item != null).Select(static gift => new TavroGameSlot(gift.item!.icon, gift.quantity, 80));
        Sheet.Fill(_letter,
            new Row
            {
                Items = Place.Start,
                Children = { new Column { Grow = 1, Gap = 4, Margin = new(0, 12, 0, 0), Children = { Sheet.Soft("Menu/DearFinder", 22) } }, stamp },
            },
            new Column { Grow = 1, Children = { Sheet.Text(StoryMail.GetText(mail), 29) } },
            new Label(TavroMailItem.NameOf(mail), 27) { Weight = Weight.Title, Align = Align.Right, Color = Color.Hex(0x6C5A78) },
            mail.HasGifts
                ? Sheet.Part(
                    "Menu/InTheLetter", new Row { Gap = 12, Children = { gifts, new Space(), Sheet.Do(player, "General/Claim", "Select", () => Ask(mail)) } })
                : null);
    }

    /// <summary>
    /// Does nothing for a letter that holds no items or was claimed already, so confirming such a
    /// letter opens no question.
    /// </summary>
    private void Ask(TavroSavePlayer.MailSaveData mail)
    {
        if (Save.Mail.IsMailHasItemAndNotClaimed(mail.id))
            TavroDialogController.core?.AddDialog(
                TavroDialog.DialogType.Confirm, "Notification/ClaimItems", player, new("General/Claim", () => Claim(mail)),
                TavroDialog.Answer.No());
    }

    /// <summary>The letter is gone with what was in it, and the one below it is read.</summary>
    private void Claim(TavroSavePlayer.MailSaveData mail)
    {
        // When the mailbox refuses, the pile, the letter and the selection stay as they are.
        if (!mailbox.Claim(player, mail))
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        // Counted before FillPile, since that replaces the rows and the current one would no
        // longer be found among them.
        int place = _pile.Children.TakeWhile(row => row != Area.Current).Count();
        FillPile();
        // Takes the row now standing at the old place, or the last one if the pile has become
        // shorter. Of five letters, claiming the one at place 2 leaves four and opens place 2
        // again, which was 3 before; claiming the one at 4 opens 3. An empty pile gives null.
        Area.Open(player, _pile.Children.Take(place + 1).LastOrDefault() as Choice);
    }
}
