using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The list of saves: to begin and go on from the title, to keep the running game at a save point, and to delete.</summary>
public sealed class TavroMenuSaveAndLoad : TavroMenu
{
    private readonly TavroPanelSaveAndLoad _panel;
    private TGC.MenuSaveAndLoadType _type;
    private Action? _closed;

    public TavroMenuSaveAndLoad() => _panel = new(this);

    public static TavroMenuSaveAndLoad? core { get => field.Live(); internal set; }

    /// <inheritdoc cref="TavroPanelSaveAndLoad.IsLoading"/>
    public bool IsLoading => _panel.IsLoading;

    /// <inheritdoc cref="TavroPanelSaveAndLoad.Data"/>
    public IReadOnlyList<TavroSaveAndLoadData> Data => _panel.Data;

    protected override float ClosingGuard => 0.5f;

    protected override ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> Pages => new[]
    {
        (_type switch
        {
            TGC.MenuSaveAndLoadType.LoadMode => "General/LoadData",
            TGC.MenuSaveAndLoadType.SaveMode => "General/SaveData",
            TGC.MenuSaveAndLoadType.PlayMode => "General/PlayGame",
        }, "", (TavroMenuPanel)_panel),
    };

    /// <param name="closed">Told when it closes.</param>
    public void Activate(TavroPlayer opener, TGC.MenuSaveAndLoadType type, Action? closed = null)
    {
        _type = type;
        _panel.saveAndLoadType = type;
        _closed = closed;
        Activate(opener);
    }

    public override void Deactivate()
    {
        if (IsLoading)
            return;
        base.Deactivate();
        var closed = _closed;
        _closed = null;
        closed?.Invoke();
    }
}
