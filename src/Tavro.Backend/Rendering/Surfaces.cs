namespace Tavro.Backend;

/// <summary>A surface for each kind of thing that is drawn. They are made anew when the quality changes.</summary>
/// <param name="isSimple">For machines without a graphics card.</param>
internal sealed class Surfaces(bool isSimple)
{
    private const string Solid = "#define SOLID\n", Copied = "#define INSTANCED\n", InWind = "#define WIND\n", Boned = "#define FIGURE\n",
        WithHoles = "#define HOLES\n", Outlined = "#define OUTLINE\n", Earth = "#define GROUND\n", Rock = "#define ROCK\n";

    public readonly Surface
        Model = Lit("model.fs", isSimple, ""),
        Copies = Lit("model.fs", isSimple, Solid + Copied),
        Plant = Lit("model.fs", isSimple, Solid + Copied + InWind),
        Figure = Lit("model.fs", isSimple, Solid + Boned),
        FadingFigure = Lit("model.fs", isSimple, Boned),
        Ground = Lit("ground.fs", isSimple, Earth, Extras.Lamps | Extras.Wet),
        Cliff = Lit("ground.fs", isSimple, Earth + Rock, Extras.Lamps | Extras.Wet),
        Water = Lit("water.fs", isSimple, "");

    /// <summary>The same for what hides a player: with the holes through which he is seen.</summary>
    public readonly Surface
        HidingModel = Lit("model.fs", isSimple, WithHoles),
        HidingPlant = Lit("model.fs", isSimple, WithHoles + Copied + InWind),
        HidingFigure = Lit("model.fs", isSimple, WithHoles + Boned);

    /// <summary>In one colour and a little aside: what stands out behind a thing is its outline.</summary>
    public readonly Surface
        ModelOutline = new("model.vs", "model.fs", Outlined),
        FigureOutline = new("model.vs", "model.fs", Outlined + Boned),
        HidingModelOutline = new("model.vs", "model.fs", Outlined + WithHoles),
        HidingFigureOutline = new("model.vs", "model.fs", Outlined + WithHoles + Boned);

    public Surface[] Usual => field ??= [Model, Copies, Plant, Figure, FadingFigure, Ground, Cliff, Water];
    public Surface[] Hiding => field ??= [HidingModel, HidingPlant, HidingFigure];
    public Surface[] Outlines => field ??= [ModelOutline, FigureOutline, HidingModelOutline, HidingFigureOutline];

    public Surface[] All => [.. Usual, .. Hiding, .. Outlines];

    private static Surface Lit(string fragment, bool isSimple, string defines, Extras possible = Extras.Lamps) =>
        new("model.vs", fragment, (isSimple ? "#define FAST\n" : "") + defines, possible);
}
