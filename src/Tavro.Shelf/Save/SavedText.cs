using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>One list of a save as a text, just as the file of this version has it.</summary>
internal sealed class SavedText(string list, bool isReading) : SaveItems(isReading, TavroGameData.GAME_VERSION)
{
    private bool _isThere;

    public string Text { get; private set; } = "";

    /// <summary>Brings the list of this save into the text, or the text into the list.</summary>
    public void Exchange(TavroSavePlayer save, string text = "")
    {
        Text = text;
        save.Describe(this);
        if (!_isThere)
            throw NoList();
    }

    protected override bool Takes(string name)
    {
        _isThere |= name == list;
        return name == list;
    }

    protected override void Pass(string name, ref string value)
    {
        if (IsReading)
            value = Text;
        else
            Text = value;
    }

    protected override void Pass(string name, ref int value) => throw NoList();
    protected override void Pass(string name, ref float value) => throw NoList();
    protected override void Pass(string name, ref bool value) => throw NoList();

    private ArgumentException NoList() => new($"'{list}' is no list. Their names stand in TavroSavePlayer.File.cs.");
}

/// <summary>The save: single lists as texts.</summary>
public static class TavroSavePlayerTexts
{
    extension(TavroSavePlayer save)
    {
        /// <param name="list">Its name in the file, as "PlayersX".</param>
        public string GetEncodedData(string list)
        {
            var text = new SavedText(list, isReading: false);
            text.Exchange(save);
            return text.Text;
        }

        /// <summary>Adds what the text holds to the list.</summary>
        public void LoadEncodedData(string list, string text) => new SavedText(list, isReading: true).Exchange(save, text);
    }
}
