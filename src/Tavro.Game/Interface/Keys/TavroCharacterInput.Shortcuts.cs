using static Tavro.Game.TGC.ActionShortcutMode;

namespace Tavro.Game;

/// <summary>The keys of his book, what he has at hand, and the ring that shows it around his avatar.</summary>
public sealed partial class TavroCharacterInput
{
    private const string RingKey = TavroUICircularActionShortcut.Key;

    private static readonly string[] _deeds = ["Attack", "Dodge", RingKey, .. TavroInput.ItemActions, .. TavroInput.SkillActions];

    /// <summary>Whoever presses one of these means the world again, and not the ring.</summary>
    private static readonly string[] _leavingRing =
        ["Attack", "Dodge", "OpenMenu", "OpenMap", "OpenQuest", "OpenPauseMenu", .. TavroInput.ItemActions, .. TavroInput.SkillActions];

    /// <summary>Apart from the keys: what it hands on to the menu would be made anew in every step there.</summary>
    private void OpenPage(string key, TavroMenuGameCore.Menu page)
    {
        Input.Spend(key);
        _player.SetActivePlayerMenu<TavroMenuGameCore>(menu => menu.startMenu = page);
    }

    private void UseItem(int slot)
    {
        _player.UseItem(slot);
        _player.uiPlayerHUD?.itemShortcut.PlayHighlight(slot);
    }

    /// <summary>While the ring is open his keys mean that, and he stands. Time goes on: whoever strikes, rolls or opens his bag has left it.</summary>
    /// <returns>True when they have done their work.</returns>
    private bool ReadShortcutRing(TavroCharacter character, TavroSavePlayer save, bool mayAct)
    {
        if (_player.actionCircularShortcut is not { IsActive: true, IsFadingOut: false } ring)
            return false;
        (character as TavroCharacterPlayer)?.ResetIdleElapsed();      // he chooses
        int slot = ring.TakeClicked();
        for (int i = 0; slot < 0 && i < TavroUICircularActionShortcut.Ways.Length; i++)
        {
            var (key, direction, _) = TavroUICircularActionShortcut.Ways[i];
            if (Input.KeyDown(key) || Input.LeftStick(direction))
                slot = i;
        }
        if (!mayAct || character.IsImmobilized() || slot < 0 && LeavesRing())
        {
            ring.Deactivate();
            return false;
        }
        if (slot >= 0)
            Choose(ring, save, slot);
        else if (Input.KeyDown(RingKey))
            ring.GoOn();
        else if (Input.KeyDown("BackClose"))
        {
            Input.Spend("OpenPauseMenu");
            ring.Deactivate();
        }
        return true;
    }

    /// <summary>A key that also means back only closes it.</summary>
    private bool LeavesRing()
    {
        foreach (string action in _leavingRing)
            if (Input.KeyDown(action) && !(action == "OpenPauseMenu" && Input.KeyDown("BackClose")))
                return !IsClickOnInterface();
        return false;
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
