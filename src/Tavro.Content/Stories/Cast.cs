namespace Tavro.Content.Stories;

/// <summary>Everybody who has a part, as the scenes call them.</summary>
internal static class Cast
{
    public const string
        Wren = "npc_wren", Tolliver = "npc_tolliver", Dulcie = "npc_dulcie", Bertram = "npc_bertram",
        Nana = "npc_nana", Magda = "npc_magda", Quill = "npc_quill", Plaster = "npc_plaster",
        Barge = "npc_barge", Fenwick = "npc_fenwick", Tilly = "npc_tilly", Moss = "npc_moss",
        Attendant = "npc_attendant", Stranger = "npc_stranger", Goose = "npc_goose";
}
