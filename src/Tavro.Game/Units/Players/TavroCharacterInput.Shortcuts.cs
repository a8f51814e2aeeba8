using static Tavro.Game.TGC.ActionShortcutMode;

namespace Tavro.Game;

/// <summary>What he has at hand, and the ring that shows it around his avatar.</summary>
public sealed partial class TavroCharacterInput
{
    private void UseItem(int slot)
    {
        _player.UseItem(slot);
        _player.uiPlayerHUD?.itemShortcut.PlayHighlight(slot);
    }

    private void OpenShortcutRing()
    {
        _player.actionCircularShortcut?.GoOn();
        foreach (var (_, direction, axis, _) in TavroUICircularActionShortcut.Ways)
            Input.LeftStick(direction, axis);      // who comes running has not chosen yet
    }

    /// <summary>While the ring is open his keys mean that, and he stands. Time goes on: whoever strikes or rolls has left it.</summary>
    /// <returns>True when they have done their work.</returns>
    private bool ReadShortcutRing(TavroCharacter character, TavroSavePlayer save, bool mayAct)
    {
        if (_player.actionCircularShortcut is not { IsActive: true, IsFadingOut: false } ring)
            return false;
        (character as TavroCharacterPlayer)?.ResetIdleElapsed();      // he chooses
        int slot = ring.TakeClicked();
        for (int i = 0; slot < 0 && i < TavroUICircularActionShortcut.Ways.Length; i++)
        {
            var (key, direction, axis, _) = TavroUICircularActionShortcut.Ways[i];
            if (Input.KeyDown(key) | Input.LeftStick(direction, axis))
                slot = i;
        }
        if (!mayAct || character.IsImmobilized() || slot < 0 && (Input.KeyDown("Attack") || Input.KeyDown("Dodge")) && !IsClickOnInterface())
        {
            ring.Deactivate();
            return false;
        }
        if (slot >= 0)
            Choose(ring, save, slot);
        else if (Input.KeyDown(TavroUICircularActionShortcut.Key))
            ring.GoOn();
        else if (Input.KeyDown("BackClose"))
        {
            Input.Spend("OpenPauseMenu");
            ring.Deactivate();
        }
        return true;
    }

    private void Choose(TavroUICircularActionShortcut ring, TavroSavePlayer save, int slot)
    {
        ring.PlayHighlight(slot);
        ring.Deactivate();
        switch (ring.actionShortcutMode)
        {
            case Item: UseItem(slot); break;
            case Skill: UseSkill(_player.characterActionNetwork!, save, slot, default); break;
            case Gesture: _player.characterActionNetwork!.Gesture(slot); break;
        }
    }
}
