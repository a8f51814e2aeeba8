using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Spikes that come out of the ground under whoever steps on it, a moment later, and go back a while after he has left. Some come and go by themselves.
/// </summary>
public sealed class TavroInteractableObjectSpikeTrap : TavroInteractableObjectHurting
{
    private readonly Routine _spiking = new(), _lowering = new(), _rhythm = new();

    /// <summary>It switches itself now: nobody is warned, and nothing waits.</summary>
    private bool _isInstant;

    /// <summary>Comes and goes for ever, up from the beginning or not, with so many seconds of each.</summary>
    public bool autoONOFF { get; init; }
    public bool startON { get; init; }
    public float offDelay { get; init; } = 1;
    public float onDelay { get; init; } = 1;

    /// <summary>From the first step on it until they rise, and from the last step off it until they go.</summary>
    public float spikeDelay { get; init; } = 0.5f;
    public float activeTime { get; init; } = 2;

    /// <summary>What rises: it goes back as a lid is opened.</summary>
    public required Leaf Spikes { get; init; }

    protected override void OnStart()
    {
        if (!autoONOFF)
            return;
        if (startON)
            SwitchNow(true, withAnimation: false);
        _rhythm.Start(IEAutoONOFF(), this);
    }

    private IEnumerator<Wait> IEAutoONOFF()
    {
        while (true)
        {
            yield return Wait.Seconds(IsActive ? onDelay : offDelay);
            SwitchNow(!IsActive, withAnimation: true);
        }
    }

    private void SwitchNow(bool on, bool withAnimation)
    {
        _isInstant = true;
        if (on)
            Activate(null, withAnimation);
        else
            Deactivate(null, withAnimation);
        _isInstant = false;
    }

    /// <summary>It stays on, and hurts, until the spikes really go.</summary>
    protected override bool SwitchesLater(bool on, TavroCharacter? activator, bool withAnimation)
    {
        if (on || _isInstant)
            return false;
        _lowering.StartIfIdle(IELower(withAnimation), this);
        return true;
    }

    private IEnumerator<Wait> IELower(bool withAnimation)
    {
        yield return Wait.Seconds(activeTime);
        SwitchNow(false, withAnimation);
    }

    protected override void Switched(bool withAnimation)
    {
        if (IsActive)
            _spiking.Start(IESpike(withAnimation, _isInstant), this);
        else
        {
            _spiking.Stop();
            Spikes.Move(true, withAnimation);
        }
    }

    private IEnumerator<Wait> IESpike(bool withAnimation, bool isInstant)
    {
        if (!isInstant)
            yield return Wait.Seconds(spikeDelay);
        Spikes.Move(false, withAnimation);
        if (withAnimation)
        {
            GameLoop.Current.Sound.Play(TavroAudioResources.interactableObject_spikeCue, Object.Position);
            yield return Wait.Seconds(Spikes.Time);
        }
        while (true)
        {
            HurtEverybody();
            yield return Wait.Seconds(damageDelay);
        }
    }

    /// <summary>Whoever flies over them has set them off at most.</summary>
    protected override void Hurt(TavroCharacter character)
    {
        if (!character.isFlying)
            character.GetDamage(new(DamageTo(character), TGC.DamageType.Physical) { From = Object.Position, KnockbackPower = knockbackPower });
    }
}
