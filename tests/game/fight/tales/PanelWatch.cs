using Game.Features.Bosses.Fight.Hud;

namespace Game.Tests.Fight.Tales;

/// <summary>
/// Looks over the player's shoulder in every match that a test fights: what the panel of the round says of both boxers is so, and each button is there, and free, when it does something.
/// </summary>
sealed class PanelWatch
{
    /// <summary>What is wrong for so many looks in a row is no change that is just under way.</summary>
    const int Patience = 4;

    readonly Dictionary<string, int> _wrong = [];

    public void Look()
    {
        if (UIPanelManager.instance.current is not UIRoundPanel panel || GameManager.isReplayMatch || GameManager.paused || GameManager.player.OrNull() is not { } player
            || GameManager.enemy.OrNull() is not { } enemy)
        {
            _wrong.Clear();
            return;
        }

        var views = OfFalls(panel, player, enemy);
        if (GameManager.rounding)
            views = [.. views, .. OfBoxer("player", panel._PlayerUI, panel.playerBuffList, player), .. OfBoxer("enemy", panel._EnemyUI, panel.enemyBuffList, enemy), .. OfButtons(panel, player)];
        foreach (var (what, shown, isSo) in views)
        {
            _wrong[what] = IsSame(shown, isSo) ? 0 : _wrong.GetValueOrDefault(what) + 1;
            Assert.That(_wrong[what], Is.LessThan(Patience), $"{what}: the panel says {shown}, but it is {isSo} ({player.curState}, {enemy.curState})");
        }
    }

    /// <summary>A gauge may be a frame behind.</summary>
    static bool IsSame(object? shown, object? isSo) => shown is float part && isSo is float whole ? Math.Abs(part - whole) < 0.01f : Equals(shown, isSo);

    static IEnumerable<(string what, object? shown, object? isSo)> OfBoxer(string who, BoxerUiSet view, List<UIBuffItem> icons, Character boxer)
    {
        yield return ($"{who}'s name", view._Name.text, boxer.characterData?.Owner?.Name ?? "");
        yield return ($"{who}'s health", view._SliderDP.value, boxer.normalizeDP);
        yield return ($"to which {who} can recover", view._SliderHP.value, boxer.normalizeHP);
        yield return ($"{who}'s shield", view._SilderShield.value, boxer.normalizeShield);
        yield return ($"{who}'s rage", view._SliderRage.value, boxer.rageGauge);
        yield return ($"{who} rages", view._SliderRage_Effect.active || view._SliderRage_EffectBuff.active, boxer is { isRage: true, isBossCharacter: false });
        yield return ($"{who}'s mega punch feeds on rage", view._SliderRageBuff.sceneObject.active, boxer.FeedsOnRage);
        yield return ($"{who} has little left", view._WarningGlowEffect.active, boxer.lowHP);
        yield return ($"{who}'s armour", view._SuperArmor.active, boxer is { isSuperArmor: true, shieldValue: > 0 });
        yield return ($"{who}'s breath", view.stamina._gauge.value, boxer.staminaInfinite ? 1 : boxer.staminaGauge);
        if (view._HpLabel.enabled && !GameManager.isSomeoneDown)
            yield return ($"{who}'s health in points", PartOf(view._HpLabel), boxer.normalizeDP);
        if (view._ShieldObject.active)
            yield return ($"{who}'s shield in points", PartOf(view._ShieldLabel), boxer.curShield / boxer.maxHP);

        var lies = boxer.GetActivatedBuffList().Where(buff => buff.buffItemData is { hasIcon: true }).ToArray();
        yield return ($"what lies on {who}", KindsOf(icons.Select(icon => icon.baseBuff).OfType<BaseBuff>()), KindsOf(lies));

        float PartOf(UILabel points) => int.Parse(points.text ?? "", NumberStyles.AllowThousands, CultureInfo.CurrentCulture) / boxer.maxHP;
    }

    /// <summary>Some share an icon.</summary>
    static string KindsOf(IEnumerable<BaseBuff> buffs) =>
        string.Join(' ', buffs.Select(buff => buff.buffItemData).Select(row => row!.NestedID > 0 ? -row.NestedID : row.BuffID).Distinct().Order());

    static IEnumerable<(string what, object? shown, object? isSo)> OfButtons(UIRoundPanel panel, Character player)
    {
        yield return ("the seconds that are left", panel.labelRoundTime.text, GameTime.isInfiniteTime ? panel.labelRoundTime.text : $"{(int)GameTime.leftRoundTime:00}");
        if (panel.currentRoundNumber > 0)
            yield return ("the round", panel.currentRoundNumber, GameManager.currentRoundCount);
        yield return ("a ready mega punch", panel._megaPunchButton.sceneObject.active, player.CanUseMegaPunch);

        // Bosses lock it, or leave it open for ever.
        if (panel is not UIBossBattleRoundPanel)
            yield return ("the clinch", panel._clinchButton.sceneObject.active, player.clinchSystem!.isEnabled);
        yield return ("no guard", panel._leftGuardDisableIcon.active, player.CheckBuffActivated(SkillAbilityType.DEBUFF_DENY_GURARD_CONTROL) || IsRefused(CommandID.Block));
        yield return ("no clinch", panel._clinchDisableIcon.active, player.CheckBuffActivated(SkillAbilityType.DEBUFF_DENY_CLINCH_CONTROL) || IsRefused(CommandID.Clinch));
        yield return ("no mega punch", panel._megaPunchDisable.active, player.CheckBuffActivated(SkillAbilityType.DEBUFF_DENY_MEGAPUNCH) || IsRefused(CommandID.MegaPunch));
        yield return ("the computer boxes for him", panel.autoMode.activeAnim.active, GameManager.autoMode && GameManager.CanAutoMode());
    }

    static IEnumerable<(string what, object? shown, object? isSo)> OfFalls(UIRoundPanel panel, Character player, Character enemy)
    {
        var isCounted = player.downRecoverySystem!.isRecovering;
        yield return ("he sees the ring from the canvas", panel._dizzy.sceneObject.active, isCounted);
        yield return ("he can tap", panel._recoveryTouchButton.sceneObject.active, isCounted && player.curHP > 0 || player is { isGroggy: true, groggyRecoverable: true } || player.IsShowClinchUI());
        yield return ("the other is counted", panel._npcDownObjects.active, enemy.downRecoverySystem!.isRecovering);
    }

    static bool IsRefused(CommandID command) => GameManager.match?.GetRefusal(command) != null;
}
