using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Moves a widget that hangs over the world to where it can be read, and where it covers nothing that matters more.</summary>
internal sealed class FreePlace(Widget widget)
{
    /// <summary>How far it has gone to the right of its place, for the sake of a face.</summary>
    private float _aside;

    /// <summary>How far it has gone below its place, or above it, for the sake of news.</summary>
    private float _fromNews;

    /// <summary>Where it waits; null while its place is in the picture.</summary>
    public At? Edge { get; private set; }

    /// <summary>Nothing of it is cut off at an edge, or hidden by what always lies there.</summary>
    /// <param name="target">What it belongs to.</param>
    /// <param name="waitsAtEdge">It is also shown while that is not in the picture.</param>
    /// <param name="leavesNews">It is to be read also while news hang there.</param>
    public void KeepInPicture(SceneObject target, bool waitsAtEdge, bool leavesNews)
    {
        const float margin = 16;
        var picture = TavroObjectFollowTarget.ScreenSize;
        bool isOutside = !new Rect(0, 0, picture.X, picture.Y).Contains(widget.Pos);
        Edge = null;
        if (isOutside && !waitsAtEdge)
        {
            widget.Pos = TavroObjectFollowTarget.Nowhere;      // or a strip of it would hang in at the edge
            return;
        }
        if (isOutside)
            widget.Pos = GoToEdge(target.Position, picture);
        SpareFaces(target);
        float half = widget.Rect.W / 2 + margin, top = widget.Rect.H + margin;
        widget.Pos = new(
            Math.Clamp(widget.Pos.X, half, MathF.Max(half, picture.X - half)), Math.Clamp(widget.Pos.Y, top, MathF.Max(top, picture.Y - margin)));
        LeavePanels(mayGoAside: true);
        LeavePanels(mayGoAside: false);      // between two of them there may have been too little room
        if (leavesNews)
            LeaveNews();
    }

    private void LeavePanels(bool mayGoAside)
    {
        foreach (var screen in GameLoop.Current.Interface.Layer(UIKit.HudOrder))
            Leave(screen, mayGoAside);
        if (TavroUIInstructionDisplay.core is { } cards)      // they are read once, as the words are
            Leave(cards.Root, mayGoAside);
    }

    /// <summary>
    /// They come and go while somebody speaks. So it glides above or below them, whichever is nearer, and never aside: they are wide, and it would end far from
    /// whoever says it.
    /// </summary>
    private void LeaveNews()
    {
        const float quick = 8;
        var place = widget.Pos;
        float up = FindWayPastNews(place, goesUp: true), down = FindWayPastNews(place, goesUp: false);
        bool isBetterAbove = -up < down || down > 0 && IsUnderPrompt();      // below, it may have come to lie on what can be done with him
        bool hasRoomAbove = place.Y + up >= widget.Rect.H;
        _fromNews = float.Lerp(_fromNews, isBetterAbove && hasRoomAbove ? up : down, MathF.Min(1, quick * Clock.RealDelta));
        widget.Pos = place + new Vector2(0, _fromNews);
    }

    /// <summary>It is moved there, too.</summary>
    private float FindWayPastNews(Vector2 place, bool goesUp)
    {
        widget.Pos = place;
        for (int i = 0; i < 2; i++)      // behind one there may be another
            foreach (var screen in GameLoop.Current.Interface.Layer(UIKit.NewsOrder))
                Leave(screen, mayGoAside: false, goesUp);
        return widget.Pos.Y - place.Y;
    }

    /// <summary>From the middle of the picture towards a place on the ground, which may lie behind the camera.</summary>
    private Vector2 GoToEdge(Vector3 place, Vector2 picture)
    {
        var view = GameLoop.Current.Cameras.Main;
        Vector3 way = (place - view.Target) with { Y = 0 }, ahead = Vector3.Normalize(view.Direction with { Y = 0 }), right = new(-ahead.Z, 0, ahead.X);
        var side = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, ahead) * view.Direction.Y);      // seen from above, the way up is shorter
        float across = picture.X / 2 / MathF.Max(MathF.Abs(side.X), 0.01f), down = picture.Y / 2 / MathF.Max(MathF.Abs(side.Y), 0.01f);
        if (across < down)
            Edge = side.X < 0 ? At.Left : At.Right;
        else
            Edge = side.Y < 0 ? At.Top : At.Bottom;
        return picture / 2 + side * MathF.Min(across, down);
    }

    /// <summary>Words over one head do not lie on the face of another player: they glide to his left or right.</summary>
    private void SpareFaces(SceneObject target)
    {
        const float faceHeight = 1.1f, face = 62, quick = 8, undecided = 24;
        float half = widget.Rect.W / 2 + face, goal = 0;
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.character is { IsHidden: false } avatar && avatar.Object != target)
            {
                var way = TavroObjectFollowTarget.OnScreen(avatar.Object.Position + new Vector3(0, faceHeight, 0)) - widget.Pos;
                if (MathF.Abs(way.X) >= half || way.Y <= -widget.Rect.H - face || way.Y >= face)
                    continue;
                bool staysOnSide = MathF.Abs(way.X) < undecided && _aside != 0;
                goal = way.X + MathF.CopySign(half, staysOnSide ? _aside : -way.X);
            }
        _aside = float.Lerp(_aside, goal, MathF.Min(1, quick * Clock.RealDelta));
        widget.Pos += new Vector2(_aside, 0);
    }

    /// <summary>Beside each panel that always lies there, or above or below one that is too wide for that.</summary>
    private void Leave(Widget part, bool mayGoAside, bool goesUp = false)
    {
        const float gap = 12, touch = 0.5f;
        if (!part.Active || part.Alpha <= 0)
            return;
        if (part.Skin == null && part is not Bar)
        {
            foreach (var child in part.Children)
                Leave(child, mayGoAside, goesUp);
            return;
        }
        var (panel, half) = (part.Rect, widget.Rect.W / 2 + gap);
        float top = widget.Pos.Y - widget.Rect.H - gap;
        if (widget.Pos.X + half <= panel.X + touch || widget.Pos.X - half >= panel.Right - touch
            || top >= panel.Bottom - touch || widget.Pos.Y + gap <= panel.Y + touch)
            return;
        var middle = TavroObjectFollowTarget.ScreenSize / 2;
        float across = panel.Center.X > middle.X ? panel.X - half - widget.Pos.X : panel.Right + half - widget.Pos.X;
        float down = goesUp || panel.Center.Y > middle.Y ? panel.Y - gap - widget.Pos.Y : panel.Bottom - top;
        // Rather aside: below, it would lie on what it belongs to.
        widget.Pos += mayGoAside && MathF.Abs(across) < 3 * MathF.Abs(down) ? new(across, 0) : new(0, down);
    }

    /// <summary>It fades where it would stick out from under what always lies at the edge, from under a prompt, or from under the title of a chapter.</summary>
    public void FadeUnderPanels()
    {
        const float perSecond = 8;
        bool isCovered = TavroUIChapterDisplay.core is { IsShown: true } title && IsUnder(title.Root);
        foreach (var screen in GameLoop.Current.Interface.Layer(UIKit.HudOrder))
            isCovered = isCovered || Meets(screen.Rect) && IsUnder(screen);      // most of them are not in the picture at all
        isCovered = isCovered || IsUnderPrompt();
        widget.Alpha = Math.Clamp(widget.Alpha + (isCovered ? -perSecond : perSecond) * Clock.RealDelta, 0, 1);
    }

    private bool IsUnderPrompt()
    {
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.Find<TavroIslandObjectActionSelectorUIItem>() is { } prompt && IsUnder(prompt.Root))
                return true;
        return false;
    }

    private bool IsUnder(Widget part)
    {
        if (!part.Active || part.Alpha <= 0)
            return false;
        if (part.Skin != null || part is Label or Picture)
            return Meets(part.Rect);
        foreach (var child in part.Children)
            if (IsUnder(child))
                return true;
        return false;
    }

    private bool Meets(Rect place) =>
        MathF.Abs(widget.Pos.X - place.Center.X) < (widget.Rect.W + place.W) / 2 && widget.Pos.Y > place.Y && widget.Pos.Y - widget.Rect.H < place.Bottom;
}
