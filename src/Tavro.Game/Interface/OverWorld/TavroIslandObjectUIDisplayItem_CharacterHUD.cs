using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Who it is, and how much of its health is left. It stands over a unit as long as some player is near; those who are no danger show only their name, and a
/// boss has the upper edge of the picture.
/// </summary>
public sealed class TavroIslandObjectUIDisplayItem_CharacterHUD : TavroUIBehaviour
{
    private const float StaysFor = 1, Above = 0.08f;

    /// <summary>As near to each other, two plates lie over one another: in metres, across the picture and into it.</summary>
    private const float Wide = 1.15f, High = 0.75f;

    private static readonly Color _friend = Color.Hex(0xFFC281);
    private static readonly Color _miniBoss = Color.Hex(0xF9A0FF);
    private static readonly Color _aggressive = Color.Hex(0xFF8A7A);
    private static readonly Color _calm = Color.Hex(0xBFEBFF);

    private TavroCharacter _character = null!;
    private BossBar? _boss;
    private TavroCharacterHUD? _hud;
    private Widget _plate = null!;
    private TavroObjectFollowTarget? _follower;
    private float _left;

    /// <summary>Somebody sees it: from now on it stays for a second. It may be seen before it has waked up.</summary>
    public void Activate()
    {
        _left = StaysFor;
        _hud?.HasName = !IsNamedByNext();
    }

    /// <summary>Where its name begins over its feet, in metres, and how high that is in the units of a screen. Null while none is shown.</summary>
    internal (float Foot, float Height)? Name => _plate.Active && _follower is { } follower ? (follower.offset.Y, _plate.Rect.H) : null;

    /// <summary>What has gone pop has no name any more, and while somebody speaks, his words stand in its place. Scenes are played without names.</summary>
    private bool IsNameless => _boss == null
        && (_character.curState == TGC.UnitState.Death || _character.expressions.IsSpeaking || TavroGameData.IsEventPlaying());

    protected override Widget Layout()
    {
        _character = Get<TavroCharacter>();
        if (_character.isBossEnemy)
            _plate = _boss = new();
        else
            _plate = _hud = new(_character.isEnemy ? _character : null);
        _plate.Active = false;
        return new Screen
        {
            Order = UIKit.WorldOrder - 3, Interactable = false,
            Children = { _boss == null ? _plate : new AtEdge(EdgePiece.Foe) { Children = { _boss } } },
        };
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (_boss == null)
            _follower = Object.Add(new FadingFollower(_plate) { target = Object, offset = _character.Head - Object.Position + new Vector3(0, Above, 0) });
    }

    /// <summary>Each time that it comes: before, it may have been greater than its kind, and had a name of its own.</summary>
    protected override void OnEnable()
    {
        var data = _character.unitSOData!;
        _hud?.SetCharacterName(_character.NameTerm!, !_character.isEnemy ? _friend
            : data.basicInfoData?.unitSubCategory == TGC.UnitSubCategory.MiniBoss ? _miniBoss
            : data.behaviour == TGC.UnitBehaviour.Aggresive ? _aggressive : _calm);
    }

    protected override void OnUpdate()
    {
        if (_left <= 0)
            return;
        _left = IsNameless ? 0 : _left - Clock.Delta;
        var (health, most) = (_character.combatData.currentHealth, _character.combatData.GetAttributeValue(TGC.UnitAttributes.Health));
        bool wasActive = _plate.Active;
        _plate.Active = _left > 0 && !_character.IsHidden && !TavroMenu.IsExist && (_boss == null ? !_character.IsGreat : health > 0) && !HasPrompt;
        if (_boss != null && _plate.Active && !wasActive)
            TavroWorldNews.PlaceNamed.Raise("");      // the sign of the place would hang over his face
        _boss?.Show(_character);
        // Nothing breaks what stands there and shoots: an empty bar would promise that the next blow does.
        if (_character is { isEnemy: true, isStaticShooter: false })
            _hud?.UpdateHP(health, most);
    }

    /// <summary>Of two strays of a kind who stand together, the one in front has the name for both.</summary>
    private bool IsNamedByNext()
    {
        if (!_character.isEnemy)
            return false;
        var (kind, place) = (_character.unitSOData, Object.Position);
        foreach (var other in _character.targeting.allyFoundInSight)
        {
            if (other.unitSOData != kind)
                continue;
            var way = other.Object.Position - place;
            bool isInFront = way.Z > 0 || way.Z == 0 && way.X > 0;
            if (isInFront && way.Z < High && MathF.Abs(way.X) < Wide && other.IsLive() && other.curState != TGC.UnitState.Death)
                return true;
        }
        return false;
    }

    /// <summary>
    /// What can be done with him stands where his name would be. When it steps aside for a player's face, the name does not lie there instead.
    /// </summary>
    private bool HasPrompt => !_character.isEnemy && Find<TavroInteractableObject>() is { IsHighlighted: true };

    protected override void OnDisable()
    {
        _left = 0;
        _plate.Active = false;
    }
}
