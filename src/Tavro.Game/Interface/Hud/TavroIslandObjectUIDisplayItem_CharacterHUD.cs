using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Who it is, and how much of its health is left. It stands over a unit as long as some player is near; those who are no danger show only their name, and a boss has the upper edge of the picture.</summary>
public sealed class TavroIslandObjectUIDisplayItem_CharacterHUD : TavroUIBehaviour
{
    private const float StaysFor = 1, Above = 0.08f;

    /// <summary>Up to this part of full health the bar has these colours.</summary>
    private static readonly (float UpTo, Color Top, Color Bottom)[] _bands =
        [(0.2f, Color.Hex(0xE8445A), Color.Hex(0xA82440)), (0.4f, Color.Hex(0xF5B04A), Color.Hex(0xCC7A28)), (float.MaxValue, Color.Hex(0x9BD85A), Color.Hex(0x5E9A35))];

    private static readonly Color _friend = Color.Hex(0xFFC281), _miniBoss = Color.Hex(0xF9A0FF), _aggressive = Color.Hex(0xFF8A7A), _calm = Color.Hex(0xBFEBFF);

    private readonly Label _name = UIKit.OverWorld("", 17);
    private readonly Bar _health = new() { Size = new(92, 17), Radius = 8 };
    private TavroCharacter _character = null!;
    private BossBar? _boss;
    private Widget _plate = null!;
    private float _left;

    /// <summary>Somebody sees it: from now on it stays for a second. It may be seen before it has waked up.</summary>
    public void Activate() => _left = StaysFor;

    protected override Widget Layout()
    {
        _character = Get<TavroCharacter>();
        if (_character.isBossEnemy)
            _plate = _boss = new() { Children = { new TavroUIStatusEffectHUD { character = _character } } };
        else
            _plate = new Column { Items = Place.Center, Gap = 1, Pivot = new(0.5f, 1), Children = { _character.isEnemy ? new TavroUIStatusEffectHUD { character = _character, IsSmall = true } : null, _name, _health } };
        _plate.Active = false;
        return new Screen { Order = UIKit.WorldOrder - 3, Children = { _plate } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (_boss == null)
            Object.Add(new TavroObjectFollowTarget(_plate) { target = Object, offset = _character.Head - Object.Position + new Vector3(0, Above, 0) });
        var data = _character.unitSOData!;
        _name.Term = data.NameTerm;
        _name.Color = !_character.isEnemy ? _friend
            : data.basicInfoData?.unitSubCategory == TGC.UnitSubCategory.MiniBoss ? _miniBoss
            : data.behaviour == TGC.UnitBehaviour.Aggresive ? _aggressive : _calm;
    }

    protected override void OnUpdate()
    {
        if (_left <= 0)
            return;
        _left -= Clock.Delta;
        float part = _character.combatData.currentHealth / MathF.Max(1, _character.combatData.GetAttributeValue(TGC.UnitAttributes.Health));
        _plate.Active = _left > 0 && !_character.IsHidden && !TavroMenu.IsExist && (_boss == null || part > 0);
        if (_boss != null)
        {
            _boss.Show(_character.unitSOData!.id, _character.unitSOData.NameTerm, "", part);
            return;
        }
        (_health.Value, _health.Active) = (part, _character.isEnemy && part > 0);
        int band = 0;
        while (part > _bands[band].UpTo)
            band++;
        (_, _health.Top, _health.Bottom) = _bands[band];
    }

    protected override void OnDisable()
    {
        _left = 0;
        _plate.Active = false;
    }
}
