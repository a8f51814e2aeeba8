namespace Tavro.Game;

/// <summary>A line with which a scene has the picture for itself: health, clock and everything else that always stands there goes away for as long.</summary>
public interface ITakesPicture;
