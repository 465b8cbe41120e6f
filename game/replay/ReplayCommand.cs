/*
 * Turns the entries of a tape into calls on the boxers and on the systems of the match.
 * OnCallFunction is the way in: it finds the boxer, looks up the entry's type in a table that the
 * constructor fills once, and hands over the entry's parameters split at commas. Blows go through
 * Hit, which limits their damage, and then Apply, which passes a ready result to Punches. The
 * object keeps just the entry under way, so entries have to be played one after the other.
 */
namespace Game.Replay;

/// <summary>What each entry of a tape makes the boxers do. Recorded numbers are put back wherever they count.</summary>
public sealed class ReplayCommand
{
    /// <summary>What a blow leaves that fells nobody on the tape.</summary>
    const float _dumyDamage = 1;

    readonly Dictionary<ACTION_TYPE, Action<Character, string[]>> _functions;

    /// <summary>The entry under way.</summary>
    ReplayEvent _now = new();

    /// <summary>
    /// Hit is an instance method because it reads _now; the static functions need only their
    /// arguments and the running game.
    /// </summary>
    public ReplayCommand() => _functions = new()
    {
        [ACTION_TYPE.IDLE] = static (boxer, parts) => boxer.Command(Named<CommandID>(parts[0])),
        [ACTION_TYPE.ATTACK] = static (boxer, parts) =>
        {
            boxer.Command(Named<CommandID>(parts[0]));
            // With four or more parts the entry also carries numbers to put back after the
            // command: "X,80,45,10" sets curHP to 80, curDP to 45 and forces the gauge to 10. A
            // shorter entry gives the command alone.
            if (parts.Length >= 4)
                SetSyncHealth(boxer, parts[1..]);
        },
        [ACTION_TYPE.SKILL] = static (boxer, parts) => boxer.ExecuteSkillAttack((int)Number(parts, 0), Named<SideType>(parts.ElementAtOrDefault(1))),
        [ACTION_TYPE.BLOCK] = static (boxer, _) =>
        {
            // An entry that meets a groggy boxer is dropped, not put off until he recovers.
            if (!boxer.isGroggy)
                boxer.Block(CommandID.Block, true);
        },
        [ACTION_TYPE.EVADE] = static (boxer, parts) =>
        {
            if (!boxer.isGroggy)
                boxer.Command(Named<CommandID>(parts[0]));
        },
        [ACTION_TYPE.MEGAPUNCH] = StartMegaPunch,
        [ACTION_TYPE.MEGAPUNCH_END] = static (_, _) => ReplayManager.instance.OnSyncMegaPunchEnd(),
        [ACTION_TYPE.BUFF] = static (boxer, parts) =>
        {
            // The skill is looked up at the opponent but run by the boxer of the entry. Without an
            // opponent or a matching skill nothing happens.
            if (boxer.opponent?.GetSkillItem((int)Number(parts, 0)) is { } skill)
                boxer.ExecuteBuffSkill(skill);
        },
        [ACTION_TYPE.GROGGY] = static (boxer, _) =>
        {
            // A repeated entry must not start the state anew, nor may it take hold of a boxer who
            // is already down.
            if (!boxer.isGroggy && !boxer.isDown)
                boxer.GroggyForce();
        },
        [ACTION_TYPE.GROGGY_END] = static (boxer, _) =>
        {
            if (!boxer.isDown)
                boxer.GroggyStop();
        },
        [ACTION_TYPE.CLINCH] = static (boxer, parts) => Clinch(boxer, parts[0]),
        [ACTION_TYPE.DOWN] = Fell,
        [ACTION_TYPE.WAKE_UP] = WakeUp,
        [ACTION_TYPE.BREAK_TIME_SELECTION] = static (boxer, parts) =>
        {
            if (GameManager.breakTimeSystem is not { } corner)
                return;
            if (GameManager.IsPlayer(boxer))
                corner.pcSelectedIndex = Named<BreakTimeSelectionEnum>(parts[0]);
            else
                corner.npcSelectedIndex = Named<BreakTimeSelectionEnum>(parts[0]);
        },
        [ACTION_TYPE.BREAK_TIME_PASS] = static (_, _) => GameManager.breakTimeSystem?.StartAsRecorded(),
        [ACTION_TYPE.GAME_ROUND_END] = static (_, _) =>
        {
            GameManager.roundSystem?.Resume();
            GameManager.RoundEnd();
            // The clock is set to the end of the rounds so far: with a roundTime of 60 and a count
            // of 2 it gets 120. The count is read after RoundEnd, so the order of these calls
            // matters.
            GameTime.ContorlRoundTime(Constants.instance.roundTime * GameManager.currentRoundCount);
            GameTime.ResetRound();
        },
        [ACTION_TYPE.GAME_RESULT] = Decide,
        [ACTION_TYPE.ATTACK_RESULT] = Hit,
        [ACTION_TYPE.SYNC_STAT] = static (boxer, parts) => SetSyncHealth(boxer, parts),
    };

    public void OnCallFunction(ReplayEvent? e)
    {
        // An entry without a boxer in the ring, or of a type the table lacks, is passed over
        // silently.
        if (e == null || ReplayManager.GetCharacter(e.ActionPlayer).OrNull() is not { } boxer || !_functions.TryGetValue(e.ActionType, out var function))
            return;
        // Must be set before the call, since Hit hands it to CheckEventException.
        _now = e;
        // Split gives at least one part even for an empty text, so parts[0] can be read unchecked;
        // later places can't.
        function(boxer, e.ActionParam.Split(','));
    }

    /// <summary>What a queued or a direct result did, with its recorded damage.</summary>
    public static void Apply(Character hitter, Character target, AttackResultType type, float hp, float dp, float sp)
    {
        var result = new AttackResult(hitter, target, type, hp, dp, sp, GameLogicFunc.CalcAttackResult(hitter, target).Flag, SkillAbilityType.NONE);
        // Compared before the blow is dealt, while curDP still holds what was left: with 30 left,
        // a dp of 30 means down and 29 does not.
        result.isDown = dp >= target.curDP;
        Punches.FakeAttackResult(hitter, target, result);
    }

    /// <summary>Unreadable numbers are 0.</summary>
    public static float Number(string[] parts, int place) =>
        float.TryParse(parts.ElementAtOrDefault(place), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : 0;

    /// <summary>
    /// An unknown or missing name gives the enum's default value. Case matters, and digits are
    /// taken as the number of a member.
    /// </summary>
    public static T Named<T>(string? name) where T : struct, Enum => Enum.TryParse<T>(name, out var value) ? value : default;

    /// <summary>What is not above 0 stays as it is.</summary>
    static void SetSyncHealth(Character boxer, string[] parts)
    {
        // A recorded 0 can't be told from a missing or unreadable number, so this method can't
        // empty a bar.
        var (hp, dp, gauge) = (Number(parts, 0), Number(parts, 1), Number(parts, 2));
        if (hp > 0)
            boxer.curHP = hp;
        if (dp > 0)
            boxer.curDP = dp;
        if (gauge > 0)
            boxer.ProcForceGauge(gauge);
    }

    static void StartMegaPunch(Character boxer, string[] parts)
    {
        // A second entry during a mega punch would reset the positions and run the skill again.
        if (boxer.IsPlayingMegaPunch || boxer.GetSkillItem((int)Number(parts, 0)) is not { } skill)
            return;

        GameManager.ResetPosition();
        boxer.SkillExecute(skill);
        // Read after SkillExecute, so it sees the super armor as the skill has left it.
        if (boxer.superArmorSkill is not { active: true })
            ReplayManager.instance.OnSyncMegaPunch();
    }

    static void Clinch(Character boxer, string what)
    {
        if (boxer.opponent is not { } other)
            return;

        // A word other than these four does nothing.
        switch (what)
        {
            case "try":
                boxer.Command(CommandID.Clinch);
                break;
            case "hit":
                // The opponent's mega punch has to end before both are put into the clinch; true
                // marks the one who started it.
                other.skillSystem?.StopMegaPunch();
                boxer.Clinching(true);
                other.Clinching(false);
                InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnClinchSuccess(boxer));
                break;
            case "miss":
                if (SequenceManager.available)
                    SequenceManager.instance.PlayToClinchMiss(GameLogicFunc.CalcClinchResult(boxer, other));
                boxer.ClinchMiss();
                SoundManager.OnEvade(other);
                break;
            case "end":
                boxer.clinchSystem?.Stop();
                break;
        }
    }

    static void Fell(Character boxer, string[] parts)
    {
        // Stands before the check below, so the background comes back even when the boxer is
        // already down.
        if (Number(parts, 0) > 0)
            SequenceManager.RestoreBackground();
        if (boxer.isDown)
            return;

        boxer.curDP = 0;
        boxer.Down();
        GameManager.OnHitDown();
    }

    static void WakeUp(Character boxer, string[] parts)
    {
        // A boxer who isn't down here starts from 0 as if he had been; the recorded dp then
        // replaces it if it is above 0.
        if (!boxer.isDown)
            boxer.curDP = 0;
        SetSyncHealth(boxer, parts);
        boxer.downRecoverySystem?.RecoveryCompleted(parts.ElementAtOrDefault(4) == "vipExecute");
        if (parts.ElementAtOrDefault(3) == "immediately")
            ReplayManager.instance.OnWakeUpEffect(GameManager.IsPlayer(boxer));
    }

    static void Decide(Character boxer, string[] parts)
    {
        // The first part is the outcome for the entry's own boxer: "Lose,Ko" fells him, any other
        // word before "Ko" fells his opponent. Without "Ko" nobody is felled, but the match is
        // still closed below.
        if (parts.ElementAtOrDefault(1) == "Ko" && (parts[0] == "Lose" ? boxer : boxer.opponent) is { } loser)
        {
            loser.ProcDamage(loser.curHP, loser.curDP);
            loser.downRecoverySystem?.KOEventHandler();
        }
        GameManager.GameResult();
    }

    /// <summary>A blow that no knock-down follows on the tape can't empty a bar here either.</summary>
    void Hit(Character hitter, string[] parts)
    {
        var tape = ReplayManager.instance;
        var type = Named<AttackResultType>(parts[0]);
        // The tape can veto a blow through CheckEventException; that, a missing attack or a
        // missing opponent drops the gauge change too.
        if (hitter.curAttack == null || hitter.opponent is not { } target || tape.CheckEventException(_now, type))
            return;

        var (hp, dp) = (Number(parts, 1), Number(parts, 2));
        // Looks only at the entry right after the current one. At the end of the tape there is
        // none, so the damage is limited there as well.
        if (tape.events.ElementAtOrDefault(tape.currentFrame + 1) is not { ActionType: ACTION_TYPE.DOWN })
            (hp, dp) = (Spare(hp, target.curHP), Spare(dp, target.curDP));
        target.ProcForceGauge(Number(parts, 3));
        Apply(hitter, target, type, hp, dp, dp);

        // With 50 left, a damage of 60 becomes 49 and leaves 1. With 0.4 left, taking off 1 would
        // go below 0, so half of the rest is used: 0.2 is dealt and 0.2 stays.
        static float Spare(float damage, float left) => damage < left ? damage : Math.Max(left - _dumyDamage, Math.Min(left, _dumyDamage) / 2);
    }
}
