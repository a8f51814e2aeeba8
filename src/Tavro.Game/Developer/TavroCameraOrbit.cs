/*
 * Steers its own virtual camera around the first player's character on each update. Stick and
 * mouse turn it, then a ray from the character towards the eye decides how near it must come.
 * _wanted keeps the distance chosen by wheel apart from the current one, so the camera can return
 * to it once the view is free.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Goes round the first player as his mouse, his right stick or the arrows say, and never behind a wall: for whoever wants to see somebody from all sides.
/// The wheel brings it nearer.
/// </summary>
public sealed class TavroCameraOrbit : TavroBehaviour
{
    private const float DeadZone = 0.2f, Friction = 0.8f, Rest = 0.02f, Lowest = 4, Highest = 80,
        Farthest = 15, Nearest = 1.5f, PullIn = 8, LetsGo = 0.2f, BeforeWall = 0.3f, ByMouse = 0.2f, ByWheel = 1;
    private const int AboveAll = 9;

    /// <summary>Degrees a second.</summary>
    private static readonly Vector2 _speed = new(100, 50);

    private readonly VirtualCamera _camera = new() { Priority = AboveAll, Distance = Farthest, Pitch = 30, Offset = new(0, 0.8f, 0) };
    private Vector2 _turning;
    private float _wanted = Farthest;

    protected override void OnWake() => Object.Add(_camera);
    protected override void OnEnable() => _camera.Enabled = true;
    protected override void OnDisable() => _camera.Enabled = false;

    protected override void OnUpdate()
    {
        // Without a first player who has a character, the camera keeps its last state.
        if (TavroPlayerController.core?.players is not [{ character: { } avatar } player, ..])
            return;
        _camera.Follow(avatar.Object);
        _turning = new(Turn(player.baseInput.Axis("TargetX"), _turning.X, _speed.X), Turn(player.baseInput.Axis("TargetY"), _turning.Y, _speed.Y));
        // The mouse is added to a copy, so only the stick's turning runs on after release,
        // shrinking by a fifth per update.
        var turn = _turning;
        if (player.baseInput.remapPlayer?.Devices.First(DeviceKind.Mouse) is { } mouse && !GameLoop.Current.Interface.TakesPointer)
        {
            turn += new Vector2(mouse.Value("MouseX"), mouse.Value("MouseY")) * ByMouse;
            _wanted = Math.Clamp(_wanted - mouse.Value("Wheel") * ByWheel, Nearest, Farthest);
        }
        _camera.Yaw += turn.X;
        _camera.Pitch = Math.Clamp(_camera.Pitch - turn.Y, Lowest, Highest);
        var (eye, focus) = (_camera.View.Position, avatar.Center);
        // Players and enemies are masked out, so bodies do not pull the camera in.
        bool isHidden = GameLoop.Current.Physics.Raycast(focus, eye - focus, out var wall, _camera.Distance, ~(Layers.Player.Mask | Layers.Enemy.Mask));
        // With _wanted at 15, a wall at 6 gives 5.7 and one at 1 gives 1.5. _wanted never falls
        // below Nearest, which Clamp needs.
        float wanted = isHidden ? Math.Clamp(wall.Distance - BeforeWall, Nearest, _wanted) : _wanted;
        // Pulls in at rate 8 but lets go at 1.6; the cap of 1 prevents overshooting on a long
        // frame.
        _camera.Distance = float.Lerp(_camera.Distance, wanted, MathF.Min(1, PullIn * (isHidden ? 1 : LetsGo) * Clock.Delta));
    }

    /// <summary>It runs out softly.</summary>
    private static float Turn(float push, float turning, float speed) =>
        MathF.Abs(push) >= DeadZone ? push * speed * Clock.Delta : MathF.Abs(turning) > Rest ? turning * Friction : 0;
}
