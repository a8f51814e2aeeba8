using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// A line to say something: it stands over the head of whoever writes, as it will when a story says it. What begins with "/" is a command, and its answer
/// stands with everything else that was said.
/// </summary>
public sealed class TavroChatInput : TavroMenuPanel
{
    private const int maxChatInput = 30, Longest = 160;

    private readonly List<ChatData> _allChatData = [];
    private readonly Label _chatText = new("", 22) { Wrap = true };
    private readonly TextInput _inputField = new() { MaxLength = Longest, H = 58, Font = 26 };
    private ScrollBox _box = null!;
    private bool _isListening = true;

    public enum ChatType { GLOBAL, WHISPER, PARTY, GUILD, SYSTEM, BROADCAST, GET_ITEM }

    public readonly record struct ChatData(string userID, string userName, string text, ChatType chatType);

    public string Text => _chatText.Text;

    protected override Widget Layout()
    {
        _inputField.Done = Send;
        _box = new ScrollBox { Children = { new Column { Children = { _chatText } } } };
        return new Column { Gap = 16, Children = { _box, _inputField } };
    }

    public override void Opened()
    {
        player.gamepadUISelectionMgr.SetActiveItem(null);
        UpdateChatInput();
        _inputField.IsEditing = true;
    }

    public override void Closed()
    {
        _inputField.IsEditing = false;
        Listen(true);
    }

    /// <summary>While he writes, his keys are letters. Escape ends that, and the next one closes the menu.</summary>
    public override void Update()
    {
        if (GameLoop.Current.Input.Find(DeviceKind.Keyboard) is { } keyboard && Elements.TryParse("Escape", out var escape) && keyboard.WentDown(escape))
            _inputField.IsEditing = false;
        Listen(!_inputField.IsEditing);
    }

    private void Listen(bool isOn)
    {
        if (isOn == _isListening)
            return;
        _isListening = isOn;
        foreach (var category in Enum.GetNames<TGC.MapCategory>())
            player.baseInput.remapPlayer?.Enable(category, isOn);
    }

    private void Send(string line)
    {
        _inputField.Text = "";
        _inputField.IsEditing = true;
        if (line.StartsWith('/'))
            Execute(line[1..]);
        else if (AddChat(player.SaveID, player, line, ChatType.GLOBAL))
            player.activePlayerMenu?.Deactivate();      // so that he sees it
    }

    private void Execute(string command)
    {
        var output = Log.Output;
        Log.Output = (level, text) =>
        {
            output(level, text);
            AddLine(new("", "", text, ChatType.SYSTEM));
        };
        TavroDebugCheatConsole.core?.Execute(command);
        Log.Output = output;
        UpdateChatInput();
    }

    /// <summary>False when there is nothing to say: commands are not for everybody's ears.</summary>
    public bool AddChat(string userID, TavroPlayer speaker, string text, ChatType chatType)
    {
        if (text.Length == 0 || text[0] == '/')
            return false;
        AddLine(new(userID, GameLoop.Current.Terms.Translate(speaker.nameTerm), text, chatType));
        UpdateChatInput();
        speaker.character?.expressions.DoChat(text);
        return true;
    }

    private void AddLine(ChatData line)
    {
        if (_allChatData.Count == maxChatInput)
            _allChatData.RemoveAt(0);
        _allChatData.Add(line);
    }

    /// <summary>The newest line is in sight.</summary>
    private void UpdateChatInput()
    {
        _chatText.Text = string.Join(
            '\n', _allChatData.Where(static line => line.chatType is ChatType.GLOBAL or ChatType.SYSTEM).Select(line => line.chatType == ChatType.SYSTEM
                ? $"<color=#FF0000>System : {line.text}</color>"
                : $"<color={(line.userID == player.SaveID ? "#06671F" : "#000000")}>{line.userName}</color> : {line.text}"));
        _box.ScrollToEnd();
    }
}
