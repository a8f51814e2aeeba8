namespace Tavro.Game;

/// <summary>Where one is, and what there is around it.</summary>
public sealed class TavroPanelMiniWorldMap() : MapPage(Atlas.SheetsFor);
