using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Rules;

public static partial class GameLogicFunc            // GameLogicFunc.Skills.cs: whether skills and their buffs come
{
    // What a body has against the effects of the three punches: jab, hook, uppercut.
    static readonly SkillAbilityType[] ShockResistValues = [SHOCK_RESIST_VALUE_JAB, SHOCK_RESIST_VALUE_HOOK, SHOCK_RESIST_VALUE_UPPERCUT];
    static readonly SkillAbilityType[] ShockResistRates = [SHOCK_RESIST_JAB, SHOCK_RESIST_HOOK, SHOCK_RESIST_UPPERCUT];
    static readonly SkillAbilityType[] AttackSpeedDownResists =
        [ATTACK_SPEED_DOWN_RESIST_JAB, ATTACK_SPEED_DOWN_RESIST_HOOK, ATTACK_SPEED_DOWN_RESIST_UPPERCUT];
    static readonly SkillAbilityType[] WeavingBlockResists = [WEAVING_BLOCK_RESIST_JAB, WEAVING_BLOCK_RESIST_HOOK, WEAVING_BLOCK_RESIST_UPPERCUT];
    static readonly SkillAbilityType[] VampireAbilities = [VAMPIRE_JAB_DP, VAMPIRE_HOOK_DP, VAMPIRE_UPPERCUT_DP];
    static readonly SkillAbilityType[] VampireResistsAbilities = [VAMPIRE_DP_RESIST_JAB, VAMPIRE_DP_RESIST_HOOK, VAMPIRE_DP_RESIST_UPPERCUT];

    /// <summary>The share of plain punches that a skill takes over.</summary>
    public static float CalcExecuteChance(SkillAbilityItemData? ability) =>
        ability is { AbilityType: ACTIVE_CHANCE } ? ability.AbilityValue * 0.01f : 0;

    /// <summary>Percent of hits that bring a skill's buff. The target's body may stand against it.</summary>
    public static float CalcInvokeChance(
        Character hitter, Character target, SkillItemData skill, SkillAbilityItemData? invokeAbility, BuffItemData? buffData)
    {
        if (invokeAbility == null || buffData == null)
            return 0;

        var chance = invokeAbility.AbilityValue;
        return buffData.MainAbilityType switch
        {
            BUFF_SHOCK => CalcShockChance(hitter, target, chance),
            BUFF_WEAVINGSTUCK => CalcWeavingStuckChance(hitter, target, chance),
            ATTACK_SPEED_DOWN => Rounded(Math.Max(chance - PassiveOf(target, AttackSpeedDownResists, hitter.Punch()), 0)),
            MEGAPUNCH_WEAVING_BLOCK => Rounded(Math.Max(chance - PassiveOf(target, WeavingBlockResists, hitter.Punch()), 0)),
            _ => chance,
        };
    }

    public static float CalcShockChance(Character hitter, Character target, float chance)
    {
        var punch = hitter.Punch();
        var rate = Math.Max(PassiveOf(target, ShockResistRates, punch), 0);
        chance = Rounded(Math.Max(chance - PassiveOf(target, ShockResistValues, punch) - chance * rate * 0.01f, 0));
        chance -= punch switch
        {
            AttackType.Jab => target.Option(GearOptionType.SHOCK_RESIST_JAB),
            AttackType.Hook => Less(target.Option(GearOptionType.SHOCK_RESIST_HOOK),
                hitter.OptionByBuffs(GearOptionType.NPC_SHOCK_RESIST_DOWN_BY_ENEMY_BUFF, target)),
            AttackType.Uppercut => target.Option(GearOptionType.SHOCK_RESIST_UPPER),
            _ => 0,
        };
        return Math.Clamp(chance + Math.Max(hitter.Mastery(eMasteryAbilityType.MASTERY_SHOCK_CHANCE_UP_PCT_VALUE), 0), 0, 100);
    }

    /// <summary>Only a boxer who was dodging a moment ago can be caught in it.</summary>
    public static float CalcWeavingStuckChance(Character hitter, Character target, float chance)
    {
        if (!target.CheckPrevState(BoxerState.Evade) || !target.CheckState(BoxerState.Hit))
            return 0;

        chance -= hitter.Punch() switch
        {
            AttackType.Jab => Less(target.Option(GearOptionType.WEAVINGSTUCK_RESIST_JAB),
                hitter.OptionByBuffs(GearOptionType.NPC_WEAVINGSTUCK_RESIST_DOWN_BY_ENEMY_BUFF, target)),
            AttackType.Hook => target.Option(GearOptionType.WEAVINGSTUCK_RESIST_HOOK),
            AttackType.Uppercut => target.Option(GearOptionType.WEAVINGSTUCK_RESIST_UPPER),
            _ => 0,
        };
        return Math.Clamp(chance + Math.Max(hitter.Mastery(eMasteryAbilityType.MASTERY_WEAVINGSTUCK_CHANCE_UP_PCT_VALUE), 0), 0, 100);
    }

    /// <summary>Defence points that a hit brings to the hitter.</summary>
    public static float CalcVampireDP(Character hitter, Character target, float damageDP)
    {
        var share = PassiveOf(hitter, VampireAbilities, hitter.Punch());
        return damageDP <= 0 || share == 0 || hitter.IsRecoveryBlock() ? 0
            : Math.Max(share - PassiveOf(target, VampireResistsAbilities, hitter.Punch()), 0) * damageDP * 0.01f;
    }

    /// <summary>Whether a boxer had breath enough for the stance that burns it.</summary>
    public static bool CheckStaminaBurning(Character hitter, Character target) =>
        !target.isGroggy && hitter.staminaGauge_thenAttack >= Constants.staminaBurningActiveValue;

    /// <summary>What the hitter's gear takes off a resistance. It never gets below 0 by that, but a weakened body brings a minus of its own.</summary>
    static float Less(float resistance, float taken) => resistance > 0 ? Math.Max(resistance - taken, 0) : resistance;

    /// <summary>To two decimals, halves up.</summary>
    static float Rounded(float value) => (float)MathExt.RoundTo(value, 2);

    static float PassiveOf(Character boxer, SkillAbilityType[] byPunch, AttackType punch) =>
        punch == AttackType.Invalid ? 0 : boxer.GetPassiveSkillExecuteAbility(byPunch[(int)punch - 1]);

    public static partial class Option
    {
        /// <summary>A fraction on top of the chance of each special punch of a kind.</summary>
        public static float CalcIncSkillAppearChance(Character target, SkillAttackType type) =>
            (target.Option(GearOptionType.ACTIVE_SKILL_CHANCE, (int)type)
                + target.GetBuffAbilityValue(BUFF_SKILL_ACTIVE_CHANCE_UP, (AttackType)type, BUFFSUB_SKILL_ACTIVE_CHANCE)) * 0.001f;

        /// <summary>A fraction off it.</summary>
        public static float CalcDecSkillAppearChance(Character hitter, Character? target, SkillAttackType type) => target == null ? 0
            : Math.Max(target.Option(GearOptionType.DECREASE_ACTIVE_SKILL, (int)type) * 0.001f, 0)
                + Math.Max(hitter.GetBuffAbilityValue(DEBUFF_DECREASE_ACTIVE_SKILL, BUFFSUB_SKILL_ACTIVE_CHANCE_DOWN) * 0.001f, 0);
    }
}
