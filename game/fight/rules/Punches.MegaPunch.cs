/*
 * Runs the match side of a mega punch, one call for each step of its handler. ProcMegaPunchDamage
 * deals each blow, and the last one may start a knock-down. Around the blows,
 * OnPreMegaPunchSeqStart backs up positions and may pause the round, and OnMegaPunchSeqEnd brings
 * positions, camera, boxers and round back. The damage totals and megapunchHitter are shared
 * state: LandMegaPunch clears the totals when no hitter is set, the blows add to them, and
 * OnMegaPunchEnd clears them again.
 */
using static Game.App.GameManager;

namespace Game.Fight.Rules;

/// <summary>A mega punch in the match. Its handler plays the steps and calls here at each of them.</summary>
public static partial class Punches
{
    /// <summary>One blow of a mega punch.</summary>
    /// <param name="downCheck">The last blow: only this one knocks down.</param>
    /// <returns>Whether a knock-down began.</returns>
    public static bool ProcMegaPunchDamage(Character? hitter, float damageRate, bool downCheck, int addDamage)
    {
        // Without a hitter, a mega punch skill or its entry in the attribute table there is no
        // blow to deal, and false tells the caller that no knock-down began.
        if (hitter == null || hitter.skillSystem is not { megapunchSkill: { } skill } skills
            || AttackAttributeTable.GetMegaPunchAttribute(skill.Skill_ID) is not { } megapunch)
            return false;

        var target = GetOpponent(hitter)!;
        GameLogicFunc.CalcAttackDamageMegaPunch(hitter, target, damageRate, addDamage, megapunch, out var hp, out var dp, out var isCritical);
        skills.SetMegaPunchCritical(isCritical);

        var flags = AttackFlag.MegaPunch | (isCritical ? AttackFlag.Critical : AttackFlag.None);
        var result = new AttackResult(hitter, target, AttackResultType.Hit, hp, dp, dp, flags, SkillAbilityType.NONE);
        // Decided from the calculated dp, before a stance or a buff changes the result. The blow
        // has to use up defence and shield together: with 30 defence and 10 shield, 40 is enough
        // and 39 is not.
        var isDownHit = dp >= target.curDP + target.curShield;
        var shield = target.curShield;
        MeetCounterStance(target, ref result);
        // Shield buffs only get a say when there was a shield before the blow. They work on the
        // result by reference, so what they leave in it is what ProcDamage takes.
        if (shield > 0)
        {
            foreach (var buff in target.skillSystem!.GetActivatedBuffList(SkillAbilityType.BUFF_CREATE_SHIELD))
                buff.OnCalcAttackResult(ref result);
        }

        target.isDownAfterProcDamage = isDownHit;
        // Worked out before ProcDamage lowers the defence it is measured against. With a shield
        // the number starts from what the buffs left. Without one it starts from dp, so a Counter
        // stance that emptied the result does not empty the number.
        var shown = DisplayDamage(target, shield, shield > 0 ? result.damageDP : dp);
        ProcDamage(result, out var deltaDP);
        hitter._lastAttackResult = result;
        OnMegaPunchListener(hitter, result);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnMegaPunchDamageResult(result));

        var falls = downCheck && isDownHit;
        // A Counter stance keeps the target standing even when the last blow would have been
        // enough. The label below goes by falls instead, so it carries the Down flag in that case
        // too.
        var knocksDown = falls && !target.CheckState(BoxerState.Counter);
        if (knocksDown)
        {
            OnHitDown();
            OnDownListener(target, megapunch.skillId);
            // Down is called a frame later, so this method returns true before the target has
            // fallen.
            GameManager.instance.StartRoutine(DelayedMegaPunchDownCheck(target, megapunch));
        }

        BoxerHud.ShowDamage(target, shown, falls ? flags | AttackFlag.Down : flags, SkillAbilityType.NONE);
        if (shown >= 1)
            target.SuperComboSystem?.RefreshComboQueue(true);

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnAttackResult(result));
        target.CheckAttackResultToClinch(result);

        // The totals take the calculated dp and hp, including what a stance or shield swallowed.
        // Only megapunchAttackDamage goes by deltaDP, the defence really lost.
        megapunchDamageDP += dp;
        megapunchDamageHP += hp;
        var record = hitter.gameResultAttribute;
        record.totalAttackDamage += hp;
        record.totalAttackDamageDP += dp;
        record.megapunchAttackDamage += deltaDP;
        CheckGearOptionOnMegaPunchDamaged(hitter);
        return knocksDown;
    }

    public static void OnMegaPunchStart(Character sender, MegaPunchAttribute megapunch)
    {
        foreach (var boxer in Boxers())
            boxer.OnMegaPunchStart(sender);

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnMegaPunchStart(sender, megapunch));
        OnReplayListener(sender, ACTION_TYPE.MEGAPUNCH, $"{megapunch.skillId}");
    }

    public static void OnPreMegaPunchSeqStart(Character sender, bool pause)
    {
        BackupPositions();
        SequenceManager.DeactiveGameCamera();

        (curGameMode as FightMode)?.MegapunchEvent();
        if (pause)
            roundSystem?.Pause();
    }

    /// <param name="ncc">The mega punch is a combo of its own, which tells its end only once.</param>
    public static void OnMegaPunchSeqEnd(Character sender, bool ncc, bool resume)
    {
        RestorePositions();
        if (GameCamera.available)
        {
            (GameCamera.instance.enabled, GameCamera.instance.isFollowing) = (true, true);
            GameCamera.instance.Reset();
        }

        // The flag splits the event between two methods: false fires it here, true leaves it to
        // OnMegaPunchEnd.
        if (!ncc)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnMegaPunchEnd(sender));

        // With somebody down, the boxers and the round are not resumed here, though positions and
        // camera are already back and the event is out.
        if (isSomeoneDown)
            return;

        ResumeBoxers();
        if (!resume)
            return;

        roundSystem?.Resume();
        RoundResume(false);
    }

    public static void OnMegaPunchEnd(Character sender, int megapunchID, bool ncc)
    {
        ResumeBoxers();
        foreach (var boxer in Boxers())
            boxer.OnMegaPunchEnd(sender);

        if (ncc)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnMegaPunchEnd(sender));

        (megapunchDamageDP, megapunchDamageHP) = (0, 0);
        // The other boxer may hold this claim by now, through a counter stance or mega armor in
        // ProcAttackResultType, so only the sender's own is given up.
        if (megapunchHitter == sender)
            megapunchHitter = null;

        OnReplayListener(sender, ACTION_TYPE.MEGAPUNCH_END, $"{megapunchID}");
    }

    /// <summary>A mega punch was cut short.</summary>
    /// <param name="resume">No scene of the other boxer keeps both of them still.</param>
    public static void OnMegaPunchStop(Character sender, int megapunchID, bool resume)
    {
        foreach (var boxer in Boxers())
            boxer.OnMegaPunchStop(sender);

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnMegaPunchStop(sender));
        // Without resume, positions and boxers are left as they are, but the listeners and the
        // replay hear of the stop all the same.
        if (resume)
        {
            RestorePositions();
            ResumeBoxers();
        }
        OnReplayListener(sender, ACTION_TYPE.MEGAPUNCH_END, $"{megapunchID}");
    }

    public static void OnMegaPunchHit(Character hitter) =>
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnMegaPunchHit(hitter));

    /// <summary>When both strike with mega punches, time slows down until the first one lands.</summary>
    public static void OnMegaPunchCloseHitCheck(Character hitter)
    {
        if (GetOpponent(hitter) is not { IsAttackingMegaPunch: true } opponent || !SequenceManager.available)
            return;

        // Not every boxer has a hit ahead: a number that is none loses every comparison.
        var left = float.MinNumber(hitter.hitBeginTime, opponent.hitBeginTime) - Clock.time;
        // With hits due at 12.5 and 13 and the clock at 12, left is 0.5. It is negative once the
        // earlier hit has passed, and not a number when neither boxer has one ahead; both fail the
        // test, so nothing plays.
        if (left > 0)
            SequenceManager.instance.PlayToHit("BulletTime_CloseHit", hitter, opponent, left);
    }

    static void LandMegaPunch(Character hitter)
    {
        // No hitter means a new mega punch, so the totals start over. While one is set, a further
        // landing keeps them.
        if (megapunchHitter == null)
            (megapunchDamageDP, megapunchDamageHP) = (0, 0);

        megapunchHitter = hitter;
        OnMegaPunchHit(hitter);
    }

    /// <summary>One kind of stance takes the whole blow, the other only notes it.</summary>
    static void MeetCounterStance(Character target, ref AttackResult result)
    {
        if (target.curState is not (BoxerState.Counter or BoxerState.CounterExceptMegapunch))
            return;

        target.isHitOnCounter = true;
        if (target.CheckState(BoxerState.Counter))
            (result.damageDP, result.damageSP, result.damageHP) = (0, 0, 0);
    }

    /// <summary>The sequence needs one more frame with a boxer who stands.</summary>
    static IEnumerator DelayedMegaPunchDownCheck(Character target, MegaPunchAttribute megapunch)
    {
        yield return null;
        target.Down(megapunch);
        BoxerRecords.Add(NewReplayEventType.Pause);
    }

    static void CheckGearOptionOnMegaPunchDamaged(Character hitter)
    {
        // The gear value is a percentage: 20 adds 0.2 to the gauge. Zero, or no stat system, adds
        // nothing.
        if (hitter.statSystem?.GetValue(hitter.CharId, GearOptionType.RAGE_INCREASE_ON_MEGAPUNCH, 0) is > 0 and var percent)
            hitter.RageSystem?.AddRageGauge(percent * 0.01f, true);
    }
}
