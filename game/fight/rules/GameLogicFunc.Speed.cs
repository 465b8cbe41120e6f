using Ability = Rules.Fight.Skills.SkillAbilityType;
using Gear = Rules.Gear.GearOptionType;

namespace Game.Fight.Rules;

/// <summary>Speeds are factors of a clip's own pace, times are seconds.</summary>
public static partial class GameLogicFunc
{
    static readonly (Gear Guard, Gear Evade, Gear Attack) _speedBySituation =
        (Gear.STAT_SPEED_ON_ENEMYGUARD, Gear.STAT_SPEED_ON_ENEMYWEAVING, Gear.STAT_SPEED_ON_ENEMYATTACK);

    static readonly Gear[] _speedDownOptions =
    [
        Gear.NPC_JAB_SPEED_DOWN_ON_DIRECTION_DEBUFF, Gear.NPC_HOOK_SPEED_DOWN_ON_DIRECTION_DEBUFF, Gear.NPC_UPPER_SPEED_DOWN_ON_DIRECTION_DEBUFF,
    ];

    public static float CalcAttackSpeed(AttackAttribute? attack) => attack is { animSpeedScale: > 0 } ? attack.animSpeedScale : 1;

    /// <summary>How fast the target throws a punch at the opponent.</summary>
    public static float CalcAttackSpeed(
        AttackAttribute attack, Character target, float staminaGauge, float speedDown, float bodyTypeSpeed, Character opponent)
    {
        var stat = UserStatUtility.GetAttackSpeedStatTypeWithAttackType(attack.type);
        var level = CalcAttackSpeedLv(target, opponent, attack.type, out var slowed, attack.IsSkillAttack, attack.skillData);
        level = target.FixedLevel(stat) is > 0 and var known ? known : level + (int)Damage.GetStatUpLevelByNoBuffGearOption(target, stat);

        var scale = CalcAttackSpeed(attack);
        var speed = CalcStaminaPanelty(attack, staminaGauge, CalcAttackSpeedLevel(Math.Max(level, 0)), speedDown, slowed);
        return Math.Clamp(speed, scale * Constant(ConstantsType.AttackAniSpeed_Min), scale * Constant(ConstantsType.AttackAniSpeed_Max))
            * (bodyTypeSpeed + target.BuildMastery(1) * 0.01f);
    }

    /// <param name="speedDownRate">The share by which a debuff slows this punch.</param>
    public static int CalcAttackSpeedLv(
        Character target, Character opponent, AttackType attackType, out float speedDownRate, bool isSkillAttack, SkillItemData? skillData)
    {
        var stat = UserStatUtility.GetAttackSpeedStatTypeWithAttackType(attackType);
        var down = opponent.Level(UserStatUtility.GetSpeedDownStatTypeWithAttackType(attackType))
            + (int)opponent.Option(Gear.NPC_STAT_DOWN, (int)stat)
            + LevelsLostToRage(opponent, attackType)
            + GetSpeedDownValueByDebuff(target, opponent);
        var synergyDown = isSkillAttack && skillData is { } skill
            ? opponent.Gear()?.GetStanceSkillSynergy(opponent.CharId, 0, skill.Skill_SpecialCharacter, (int)attackType) ?? 0
            : 0;

        speedDownRate = GetAttackSpeedDownRate(attackType, target);

        // The protection also lifts the debuff, but only together with some lowered level.
        if ((down > 0 || synergyDown > 0)
            && (target.CheckBuffActivated(Ability.BUFF_IGNORE_SPEED_DOWN) || target.CheckBuffActivated(Ability.BUFF_SPEED_DOWN_IMMUNE)))
            (down, synergyDown, speedDownRate) = (0, 0, 0);

        return target.Level(stat) - synergyDown - down + SpeedBySituation(target, opponent, attackType);
    }

    public static float CalcAttackSpeedLevel(int level) => level * Constant(ConstantsType.ExpressCalculationHD_Speed);

    /// <summary>Levels help only as far as the breath goes.</summary>
    public static float CalcStaminaPanelty(AttackAttribute attack, float staminaGauge, float speedLevel, float speedDown, float speedDownRate)
    {
        var breath = Math.Min(
            Math.Max((Constant(ConstantsType.StaminaAttackZeroValue) + staminaGauge) * Constant(ConstantsType.StaminaAttackVelocity), 0),
            Constant(ConstantsType.StaminaAttackHandler));
        var speed = CalcAttackSpeed(attack) * (1 + (speedLevel + speedDown) * breath);
        if (breath == 0)
            speed *= 1 - Constant(ConstantsType.StaminaAttackPenalty);

        return speed * (1 - speedDownRate);
    }

    public static float GetAttackSpeedDownRate(AttackType attackType, Character target)
    {
        if (!target.CheckBuffActivated(Ability.DEBUFF_SPEED_DOWN_PCT))
            return 0;

        // Each of them slows one punch, or all.
        return target.skillSystem!.GetActivatedBuffList(Ability.DEBUFF_SPEED_DOWN_PCT).Where(Slows)
            .Sum(buff => buff.GetAbilityValue(Ability.BUFFSUB_SPEED_DOWN_PCT_VALUE) * 0.01f);

        bool Slows(BaseBuff buff)
        {
            var slowed = (int)buff.GetAbilityValue(Ability.BUFFSUB_SPEED_DOWN_TYPE);
            return slowed is < 1 or > 3 || slowed == (int)attackType;
        }
    }

    public static int GetSpeedDownValueByDebuff(Character hitter, Character target) =>
        hitter.skillSystem?.IsDirectionDebuffSide(hitter.curSide, true) == true
            ? (int)target.Option(_speedDownOptions[Math.Clamp(hitter.Punch() - AttackType.Jab, 0, 2)]) : 0;

    public static float CalcAttackeSpeedDown(float evadeSpeed, Character player) => evadeSpeed * 0.01f;

    public static float CalcHitBeginTime(AttackAttribute attack, float attackSpeed) => Math.Max(attack.hitBeginTime / attackSpeed, 0);

    /// <summary>How long a boxer is bound to a punch after it arrived. Combination levels shorten it, a failure lengthens it.</summary>
    public static float CalcHitDelayTime(AttackAttribute attack, Character target, bool penalty, Character opponent)
    {
        var stat = UserStatUtility.GetCombinationStatTypeWithAttackType(attack.type);
        var level = target.FixedLevel(stat) is > 0 and var known ? known : CombinationLevel(attack.type, stat, target, opponent);

        var handled = Math.Max(1 + Constants.AttackSpeed.CombinationLevelHandler * Math.Max(level, 0), Constants.AttackSpeed.CombinationMin);
        var shocked = target.statSystem?.GetTable_BuffStatTable()?.GetValue(Gear.COMBINATION_INCREASE_ON_ENEMYSHOKED, (int)attack.type) ?? 0;
        var rate = (penalty ? Constants.AttackSpeed.HitDelayPenalty : 1) / (handled * (1 + 0.001f * shocked));
        return attack.hitDelayDuration / CalcAttackSpeed(attack)
            * Math.Min(Constants.AttackSpeed.HitDelayMax, Math.Max(rate, 1 / Constants.AttackSpeed.CombinationMax));
    }

    public static float CalcHitDelayTime(AttackAttribute attack, Character target, bool penalty, Character opponent, float? kHitCancelHandler) =>
        CalcHitDelayTime(attack, target, penalty, opponent) * (kHitCancelHandler ?? 1);

    public static float CalcHitEndTime(
        AttackAttribute attack, Character target, float hitBegin, bool penalty, Character opponent, float? kHitCancelHandler = null) =>
        hitBegin + CalcHitDelayTime(attack, target, penalty, opponent, kHitCancelHandler);

    /// <param name="hitBeginTime">Seconds from the start to the hit.</param>
    public static float CalcAttackDuration(AttackAttribute attack, float hitBeginTime) =>
        (attack.duration - attack.hitBeginTime) / CalcAttackSpeed(attack) + hitBeginTime;

    public static float CalcWeavingSpeed(Character target, Character oppenet, float stamina)
    {
        var speed = Math.Min(CalcWeavingSpeedByStamina(target, stamina) + Constant(ConstantsType.StaminaWeavingMin), Constant(ConstantsType.StaminaWeavingMax));
        return speed * (1 - Math.Max(0, CalcWeavingSpeedByDeBuff(target, oppenet)));
    }

    public static float CalcWeavingSpeedByStamina(Character target, float stamina) =>
        Math.Max((Constant(ConstantsType.StaminaWeavingVelocity) + stamina) * Constant(ConstantsType.StaminaWeavingHandler), 0);

    /// <summary>Only the strongest slow-down counts.</summary>
    public static float CalcWeavingSpeedByDeBuff(Character target, Character opponent)
    {
        var shock = target.CheckBuffActivated(Ability.BUFF_SHOCK) ? target.GetBuffAbilityValue(Ability.BUFF_SHOCK, Ability.BUFFSUB_SPECIAL_SHOCK) : 0;
        var slowed = target.CheckBuffActivated(Ability.DEBUFF_WEAVING_SPEED_DOWN_PCT)
            ? target.GetBuffAbilityValue(Ability.DEBUFF_WEAVING_SPEED_DOWN_PCT, Ability.BUFFSUB_WEAVING_SPEED_DOWN_PCT_VALUE) : 0;
        return 0.01f * Math.Max(Math.Max(shock, slowed), opponent.OptionByBuffs(Gear.NPC_WEAVING_SPEED_DOWN_ON_DEBUFF, target));
    }

    static int SpeedBySituation(Character target, Character opponent, AttackType punch) => opponent.curState switch
    {
        BoxerState.Block => (int)target.Option(_speedBySituation.Guard, punch),
        BoxerState.Evade => (int)target.Option(_speedBySituation.Evade, punch),
        BoxerState.Attack when opponent.attackState == AttackState.Begin => (int)target.Option(_speedBySituation.Attack, punch),
        _ => 0,
    };

    /// <summary>Some gear slows the hands of whoever faces its raging owner.</summary>
    static int LevelsLostToRage(Character raging, AttackType punch) =>
        raging.isRage ? (int)raging.Option(Gear.SPEEDANDCOMBINATION_TARGET_DOWN_ON_RAGE, punch) : 0;

    static int CombinationLevel(AttackType punch, StatType stat, Character target, Character opponent)
    {
        var level = target.Level(stat);
        if (opponent.CheckAttackState(AttackState.Begin))
            level += (int)target.Option(Gear.STAT_COMBINATION_ON_ENEMYATTACK, punch);

        var down = (int)opponent.Option(Gear.NPC_STAT_DOWN, (int)stat)
            + LevelsLostToRage(opponent, punch)
            + opponent.Level(UserStatUtility.GetCombinationDownStatTypeWithAttackType(punch));
        return down > 0 && target.CheckBuffActivated(Ability.BUFF_IGNORE_SPEED_DOWN) ? level : level - down;
    }
}
