using Ability = Rules.Fight.Skills.SkillAbilityType;
using Gear = Rules.Gear.GearOptionType;

namespace Game.Fight.Rules;

public static partial class GameLogicFunc
{
    static readonly Ability[] _specialBlockBreaks =
        [Ability.PASSIVE_SPECIAL_GUARDBRAKE_JAB, Ability.PASSIVE_SPECIAL_GUARDBRAKE_HOOK, Ability.PASSIVE_SPECIAL_GUARDBRAKE_UPPERCUT];

    static readonly Ability[] _blockBreakResists =
        [Ability.BLOCK_BREAK_JAB_RESIST, Ability.BLOCK_BREAK_HOOK_RESIST, Ability.BLOCK_BREAK_UPPERCUT_RESIST];

    public static bool CheckBlock(Character hitter, Character target) => target.CheckState(BoxerState.Block);

    public static bool CheckBlockBreak(Character hitter, Character target)
    {
        if (GameManager.IsTrainingStage || !CheckBlock(hitter, target) || hitter.curAttack is null)
            return false;

        if (hitter.blockBreakState != ForceState.Invalid)
            return hitter.blockBreakState == ForceState.Active;

        if (hitter.attackAttribute?._breaksGuard != true && !RandomExtensions.Random01(CalcBlockBreakChance(hitter, target)))
            return false;

        if (target.skillSystem?.CheckBuffFullCharged(Ability.BUFF_GUARDBREAK_PROTECT) != true)
            return true;

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.UseProtectBuff(target, Ability.BUFF_GUARDBREAK_PROTECT));
        return false;
    }

    public static float CalcBlockBreakChance(Character hitter, Character target)
    {
        if (hitter.curAttack is not { type: var punch })
            return 0;

        var chance = SpecialBlockBreak(hitter, punch) + Constants.GetBlockBreakRate(punch) * PassiveGuard(target, punch) - StatGuard(hitter, target, punch);
        chance = Math.Clamp(chance, 0, 1);
        foreach (var kind in new[] { Ability.BUFF_GUARDBRAKE_RESIST_UP, Ability.DEBUFF_GUARDBRAKE_RESIST_DOWN })
        {
            foreach (var buff in target.Buffs<GuardBreakResistBuff>(kind))
                chance = Math.Clamp(chance - buff.GetResistValue(punch), 0, 1);
        }

        return Math.Min(chance + hitter.MasteryFor(eMasteryAbilityType.MASTERY_GUARDBREAK_CHANCE_UP_PCT_VALUE, punch), 1);
    }

    /// <summary>A boxer who trained against this punch guards perfectly.</summary>
    public static bool CheckPerfectBlock(Character hitter, Character target) =>
        hitter.CheckState(BoxerState.Attack) && hitter.curAttack is { type: not AttackType.Invalid and var punch }
        && target.Level(UserStatUtility.GetResistStatTypeWithAttackType(punch)) > 0;

    public static Ability GetBlockBreakResistType(AttackType attackType) => Of(_blockBreakResists, attackType);

    static AttackResultType MeetGuard(Character hitter, Character target)
    {
        if (CheckBlockBreak(hitter, target))
        {
            if (!target.isPerfectBlock)
                return AttackResultType.BlockBreak;

            target.PlayGuardPassiveEffect();
            return AttackResultType.Block;
        }

        var type = CheckPerfectBlock(hitter, target) ? AttackResultType.PerfectBlock : AttackResultType.Block;
        if (!PercentOrEqual(target.Passive(Ability.PASSIVE_AUTO_EVADE_ON_GUARD)))
            return type;

        target.Command(hitter.curSide == SideType.Left ? CommandID.Evade_R : CommandID.Evade_L, "Skill");
        target.PlayEvadePassiveEffect();
        return AttackResultType.Miss;
    }

    static float SpecialBlockBreak(Character hitter, AttackType punch)
    {
        var percent = hitter.Passive(_specialBlockBreaks[Math.Clamp(punch - AttackType.Jab, 0, 2)]);
        if (punch == AttackType.Uppercut)
            percent += Math.Max(0, hitter.GetBuffAbilityValue(Ability.BUFF_GUARDBRAKE_UP, Ability.BUFFSUB_GUARDBRAKE_UPPERCUT));

        return Math.Max(0, percent) * 0.01f;
    }

    static float PassiveGuard(Character target, AttackType punch) =>
        1 - Math.Clamp(target.Passive(GetBlockBreakResistType(punch)) * Constant(ConstantsType.BlockbreakResistHandler), 0, 1);

    static float StatGuard(Character hitter, Character target, AttackType punch)
    {
        switch (punch)
        {
            case AttackType.Uppercut:
                var resist = target.Option(Gear.GUARDBRAKE_RESIST_UPPER) + FreshGuard(target)
                    - hitter.OptionByBuffs(Gear.NPC_GUARDBRAKE_RESIST_DOWN_BY_ENEMY_BUFF, target);
                return Math.Max(0, resist) * 0.01f;
            case AttackType.Hook or AttackType.Jab:
                // A negative value is stored as a share already.
                var gear = target.Gear(punch == AttackType.Hook ? Gear.GUARDBRAKE_RESIST_HOOK : Gear.GUARDBRAKE_RESIST_JAB);
                return gear > 0 ? gear * 0.01f : gear;
            default:
                return 0;
        }
    }

    /// <summary>A guard that just went up can be stronger.</summary>
    static float FreshGuard(Character target) =>
        target.BlockTiming > 0 && GameTime.totalTime <= target.BlockTiming + Constant(ConstantsType.Passiveincreaseguardbreakresist_Condition)
            ? Math.Max(0, target.Passive(Ability.PASSIVE_INCREASE_GUARD_BREAK_RESIST_UPPER))
            : 0;
}
