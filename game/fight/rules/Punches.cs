using static Game.App.GameManager;

namespace Game.Fight.Rules;

/// <summary>
/// What happens when a punch arrives: the rules decide, then the boxers, the record of the match, the screen and everybody who
/// listens hear of it, always in the same order. A fight mode hangs one of the <c>Proc…Result</c> operations on each boxer.
/// </summary>
public static partial class Punches
{
    /// <summary>All punches of the match.</summary>
    public static List<AttackResult> attackHistory { get; } = [];

    public static void ProcAttackResult(Character hitter)
    {
        // The next blow of a combination comes too late for him.
        var target = GetOpponent(hitter)!;
        if (target.curState is BoxerState.Down or BoxerState.Recovery)
            return;

        SyncAnimation(hitter);
        var result = GameLogicFunc.CalcAttackResult(hitter, target);
        if (target.curState is BoxerState.Counter or BoxerState.CounterExceptMegapunch)
        {
            target.isHitOnCounter = true;
            (result.damageDP, result.damageSP, result.damageHP) = (0, 0, 0);
        }

        var shield = target.curShield;
        foreach (var boxer in Boxers())
            boxer.skillSystem?.OnCalcAttackResult(ref result);

        // Only now is it known what is left of the damage. A mega punch deals its own after the blow: none of its blows fells whoever has no defence left.
        result.isDown = result.damageDP > 0 && result.damageDP >= target.curDP + target.curShield;
        result.target.isDownAfterProcDamage = result.isDown;
        var shown = DisplayDamage(target, shield, result.damageDP);

        ProcDamage(result, out var deltaDP);
        ProcDownPrevention(ref result, target);
        ProcAttackResultType(result, deltaDP);
        OnResultListener(hitter, target, result);

        // A mega punch brings its own knock-down.
        var handlesDown = result.type != AttackResultType.MegaPunch && !MegaPunchHandler.isProcessingHit;
        Tell(result);
        if (handlesDown)
        {
            KnockDown(tellsOldReplay: true);
            if (shown >= 1)
                BoxerHud.ShowDamage(target, shown, result.Flag, result.ActiveSkill);

            PauseReplayOnDown();
        }

        attackHistory.Add(result);
        if (NeedRefreshCombo(result, shown))
            target.SuperComboSystem?.RefreshComboQueue(true);
    }

    /// <summary>For tutorials and previews: all that a punch does, but for the damage.</summary>
    public static void ProcTutorialAttackResult(Character hitter)
    {
        SyncAnimation(hitter);
        var target = GetOpponent(hitter)!;
        var result = curGameMode?.ModeId == GameType.SuperComboSkillPreviewMode
            ? new AttackResult(hitter, target, AttackResultType.Hit, 0, 0, 0, AttackFlag.None, SkillAbilityType.NONE)
            : GameLogicFunc.CalcAttackResult(hitter, target);

        ProcAttackResultType(result, 0);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnAttackResult(result));
        if (result.type != AttackResultType.MegaPunch && !MegaPunchHandler.isProcessingHit)
        {
            KnockDown(tellsOldReplay: true);
            PauseReplayOnDown();
        }

        attackHistory.Add(result);
        target.SuperComboSystem?.RefreshComboQueue(false);
    }

    /// <summary>While an older tape plays, only the blows of a mega punch wait for their moment. All others come by themselves.</summary>
    public static void ProcReplayResult(Character hitter)
    {
        if (hitter is { IsAttackingMegaPunch: true, superArmorSkill: not { active: true } } && ReplayManager.instance.IsAttackResult(hitter))
            ReplayManager.instance.HitAttackResult(hitter);
    }

    /// <summary>Applies what an older replay recorded.</summary>
    public static void FakeAttackResult(Character hitter, Character target, AttackResult result)
    {
        result.target.isDownAfterProcDamage = result.isDown;
        ProcDamage(result, out var deltaDP);
        ProcAttackResultType(result, deltaDP);
        Tell(result);

        if (result.type != AttackResultType.MegaPunch && !MegaPunchHandler.isProcessingHit)
        {
            KnockDown(tellsOldReplay: false);
            if (GameLogicFunc.Damage.CalcDisplayDamage(target.curDP, result.damageDP) is > 0 and var shown)
                BoxerHud.ShowDamage(target, shown, result.Flag, SkillAbilityType.NONE);

            PauseReplayOnDown();
        }
    }

    /// <summary>Takes the damage from the target.</summary>
    /// <param name="deltaDP">By how many whole points the defence fell.</param>
    public static void ProcDamage(AttackResult result, out int deltaDP)
    {
        deltaDP = 0;
        if (result.type is AttackResultType.Miss or AttackResultType.MegaPunch)
            return;

        var before = result.target.displayDP;
        result.target.ProcDamage(result.damageHP, result.damageDP);
        deltaDP = before - result.target.displayDP;

        SoundManager.OnProcDamage(result.target);
        ApplyGameResultDamage(result);
        result.target.isDownAfterProcDamage = false;
    }

    /// <summary>Nobody falls while practising: the boxer keeps a last point, and soon has all of them back.</summary>
    public static void ProcDownPrevention(ref AttackResult result, Character target)
    {
        if (!isSomeoneDown || !practiceMode)
            return;

        result.isDown = false;
        target.curHP = target.curHP > 0 ? target.curHP : 1;
        target.curDP = target.curDP > 0 ? target.curDP : 1;
        target.FullUpHealthRecovery();
    }

    /// <summary>Whether a blow breaks the target's way to a super combo.</summary>
    public static bool NeedRefreshCombo(AttackResult result, int damage) =>
        damage > 0 && !result.isBlock && result.target is { IsSuperComboActivated: true }
        && result.hitter.curAttack is { } attack && attack.type != AttackType.Jab;

    static void SyncAnimation(Character hitter)
    {
        if (hitter.animationHelper is { } animation)
            BoxerRecords.Add(NewReplayEventType.SyncAnimation, hitter, animation.animTime);
    }

    /// <summary>The number on the screen. Of a shield it shows what the shield took.</summary>
    public static int DisplayDamage(Character target, float shieldBefore, float damageDP) => (shieldBefore, target.curShield) switch
    {
        ( > 0, > 0) => GameLogicFunc.Damage.CalcDisplayDamage(0, shieldBefore - target.curShield),
        ( > 0, _) => GameLogicFunc.Damage.CalcDisplayDamage(0, shieldBefore + damageDP),
        _ => GameLogicFunc.Damage.CalcDisplayDamage(target.curDP, damageDP),
    };

    static void Tell(AttackResult result)
    {
        foreach (var boxer in Boxers())
            boxer.OnAttackResult(result);

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnAttackResult(result));
    }

    static void KnockDown(bool tellsOldReplay)
    {
        if (downPlayer is not { } fallen)
            return;

        // A debuff that came with the blow may have felled him already.
        if (fallen.curState != BoxerState.Down)
        {
            fallen.Down();
            OnHitDown();
        }
        if (tellsOldReplay)
            OnDownListener(fallen, -1);
    }

    static void PauseReplayOnDown()
    {
        if (isSomeoneDown)
            BoxerRecords.Add(NewReplayEventType.Pause);
    }
}
