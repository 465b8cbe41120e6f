/*
 * Decides whether a buff may come to this boxer and which class carries it out. CreateBuff runs
 * the refusals first: the side he acts to, then the chance, then his present state. It then packs
 * boxer, row and abilities into BuffArgs and looks up the maker in BuffClasses by the row's main
 * ability. A null result means the buff was refused. The caller has to start the buff it gets,
 * since nothing here adds it to the boxer. A new kind of buff needs an entry in the table, and one
 * in CanExist if his state can forbid it.
 */
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // BuffFactory.cs: which class each kind of buff has
{
    /// <summary>By main ability. Every other kind is a plain <see cref="BaseBuff"/>, which only lasts and shows.</summary>
    static readonly Dictionary<SkillAbilityType, Func<BuffArgs, BaseBuff>> BuffClasses = new()
    {
        [MEGAPUNCH_WEAVING_BLOCK] = args => new WeavingBlockBuff(args),
        [BUFF_SHOCK] = args => new ConcussionBuff(args),
        [BUFF_STAT_UP] = args => new StatUpBuff(args),
        [DEBUFF_STAT_DOWN] = args => new StatDownDeBuff(args),
        [DEBUFF_STAMINA_DECREASE_PER_SEC] = args => new StaminaDecreaseDebuff(args),
        [DEBUFF_STAMINA_DECREASE] = args => new StaminaDecreaseDebuff(args),
        [BUFF_WEAVING_BLOCK_IMMUNE] = args => new WeavingBlockImmuneBuff(args),
        [BUFF_GET_DMG_DOWN] = args => new DamageReduceBuff(args),
        [BUFF_SHOCK_IMMUNE] = args => new ShockImmuneBuff(args),
        [BUFF_CHARGE_RAGE] = args => new RageIncreaseBuff(args),
        [ANGER_IGNORE_PAIN] = args => new AngerIgnorePainBuff(args),
        [BUFF_RAGEPOWER] = args => new RageDamageIncreaseBuff(args),
        [BUFFSUB_RAGEPOWER_JAB] = args => new RageDamageIncreaseBuff(args),
        [BUFFSUB_RAGEPOWER_HOOK] = args => new RageDamageIncreaseBuff(args),
        [BUFFSUB_RAGEPOWER_UPPERCUT] = args => new RageDamageIncreaseBuff(args),
        [RAGE_DAMAGE_INCREASE_VALUE_JAB] = args => new RageDamageIncreaseBuff(args),
        [RAGE_DAMAGE_INCREASE_VALUE_HOOK] = args => new RageDamageIncreaseBuff(args),
        [RAGE_DAMAGE_INCREASE_VALUE_UPPERCUT] = args => new RageDamageIncreaseBuff(args),
        [MEGAPUNCH_RAGEPOWER] = args => new RageDamageIncreaseBuff(args),
        [BUFF_WEAVINGSTUCK] = args => new WeavingStuckBuff(args),
        [BUFF_SPEED_UP] = args => new AttackSpeedBuff(args),
        [BUFF_MEGAPUNCH_DMG_UP] = args => new MegapunchDmgUpBuff(args),
        [DEBUFF_POISON] = args => new PoisonDeBuff(args),
        [DEBUFF_BLEEDING] = args => new BleedingDeBuff(args),
        [DEBUFF_CONFUSION] = args => new ConfusionBuff(args),
        [DEBUFF_ROULETTE] = args => new RouletteDeBuff(args),
        [BUFF_DMG_UP] = args => new IncreaseDamageBuff(args),
        [BUFF_RAGE_GAIN] = args => new IncreaseRageGainBuff(args),
        [DEBUFF_HP_RECOVERY_BLOCK] = args => new HPRecoveryDebuff(args),
        [DEBUFF_DMG_ON_END] = args => new DamageOnEndDebuff(args),
        [DEBUFF_APPLY_DMG] = args => new ApplyDamageDebuff(args),
        [IGNORE_PAIN_WITH_STAT_CHANGE] = args => new IgnorePainWithStatChangeBuff(args),
        [DEBUFF_EXHAUSTED] = args => new ExhaustedDeBuff(args),
        [DEBUFF_RAGE_TIME_DOWN_PER_SEC] = args => new RageTimeDownDebuff(args),
        [BUFF_IGNORE_PAIN] = args => new IgnorePainBuff(args),
        [BUFF_HP_NATURAL_RECOVERY] = args => new HPNaturalRecoveryBuff(args),
        [BUFF_WEAVINGSTUCK_PROTECT] = args => new ProtectWeavingStuckBuff(args),
        [BUFF_SHOCK_PROTECT] = args => new ProtectShockBuff(args),
        [BUFF_GUARDBREAK_PROTECT] = args => new ProtectGuardBreakBuff(args),
        [BUFF_GROGGYWARNING_IMMUNE] = args => new GroggyWarningImmuneBuff(args),
        [BUFF_GROGGYWARNING_PROTECT] = args => new GroggyWarningProtectBuff(args),
        [DEBUFF_DENY_WEAVING_CONTROL] = args => new DenyWeavingControlDebuff(args),
        [DEBUFF_DENY_CLINCH_CONTROL] = args => new DenyClinchControlDebuff(args),
        [DEBUFF_DENY_GURARD_CONTROL] = args => new DenyGurardControlDebuff(args),
        [DEBUFF_DENY_MEGAPUNCH] = args => new DenyMegapunchDebuff(args),
        [DEBUFF_WEAVING_SPEED_DOWN_PCT] = args => new WeavingSpeedDownPctDebuff(args),
        [DEBUFF_BLOCK_CHARGE_HYPER] = args => new BlockChargeHyperDebuff(args),
        [DEBUFF_MAX_STAMINA_LIMIT] = args => new MaxStaminaLimitDebuff(args),
        [DEBUFF_INCREASE_STAMINA_COST] = args => new IncreaseStaminaCostDebuff(args),
        [DEBUFF_INCREASE_RAGE_DURATION_SPEED] = args => new IncreaseRagedurationSpeedDebuff(args),
        [STAMINA_RECOVERY_BLOCK] = args => new BlockStaminaRecoveryBuff(args),
        [BUFF_RESIST_UP_PCT_VALUE] = args => new ResistPercentValueBuff(args),
        [DEBUFF_RESIST_DOWN_PCT_VALUE] = args => new ResistPercentValueBuff(args),
        [BUFF_CRITICAL_RATE_UP_PCT_VALUE] = args => new CriticalChanceBuff(args),
        [DEBUFF_CRITICAL_RATE_DOWN_PCT_VALUE] = args => new CriticalChanceBuff(args),
        [BUFF_CRITICAL_DMG_UP_PCT_VALUE] = args => new CriticalDamageBuff(args),
        [DEBUFF_CRITICAL_DMG_DOWN_PCT_VALUE] = args => new CriticalDamageBuff(args),
        [BUFF_RECOVER_DP_PER_SEC] = args => new RecoverDPBuff(args),
        [BUFF_GUARDBRAKE_RESIST_UP] = args => new GuardBreakResistBuff(args),
        [DEBUFF_GUARDBRAKE_RESIST_DOWN] = args => new GuardBreakResistBuff(args),
        [BUFF_MAX_STAMINA] = args => new MaxStaminaBuff(args),
        [BUFF_POSTURE_DOWN_AT_ONCE_PCT_VALUE] = args => new PostureDownAtOnceBuff(args),
        [DEBUFF_WEAVINGSTUCK_RESIST_DOWN] = args => new WeavingStuckResistDeBuff(args),
        [DEBUFF_SHOCK_RESIST_DOWN] = args => new ShockResistDeBuff(args),
        [BUFF_JAB_SUPERARMOR] = args => new JabSuperArmorBuff(args),
        [BUFF_HOOK_SUPERARMOR] = args => new HookSuperArmorBuff(args),
        [BUFF_UPPER_SUPERARMOR] = args => new UpperSuperArmorBuff(args),
        [BUFF_DMGDEF_UP] = args => new DamageDefenceUpBuff(args),
        [BUFF_MEGA_CRITICAL_CHANCE_UP] = args => new MegaPunchCriticalRateUpBuff(args),
        [BUFF_MEGA_CRITICAL_DAMAGE_UP] = args => new MegaPunchCriticalDmgUpBuff(args),
        [DEBUFF_DIRECTIONWEAK_DAMAGE] = args => new DirectionWeakDamageDebuff(args),
        [DEBUFF_DIRECTIONWEAK_CRITICAL_CHANCE] = args => new DirectionWeakCriticalRateDebuff(args),
        [DEBUFF_DIRECTIONWEAK_CRITICAL_DAMAGE] = args => new DirectionWeakCriticalDmgDebuff(args),
        [BUFF_SPEED_DOWN_IMMUNE] = args => new SpeedDownImmuneBuff(args),
        [BUFF_CHANGE_TARGET_BUFF] = args => new ChangingDummyBuff(args),
        [BUFF_CRITIICAL_CHANCE_UP_ALLTYPE] = args => new LastBuffOnNoCriticalAttack(args),
        [BUFF_AMPLIFICATION_CTR_DAMAGE_PCT] = args => new CtrDamageAmplificationBuff(args),
        [BUFF_AMPLIFICATION_CTR_PIERCING_DAMAGE_PCT] = args => new CtrPiercingAmlificationBuff(args),
        [BUFF_ADD_ATK_HYPER_GAIN] = args => new IncreaseHyperGainBuff(args),
        [BUFF_FIX_MEGAPUNCH] = args => new MegapunchChangeBuff(args),
        [BUFF_WEAVINGSUCCEES_ENEMY_DAMAGE] = args => new WeavingDamageBuff(args),
        [BUFF_FIX_STAT] = args => new FixStatBuff(args),
        [BUFF_SKILL_DAMAGE_REDUCE] = args => new DuringDebuffBuff(args),
        [BUFF_REMOVE_DEBUFF] = args => new RemoveDebuffBuff(args),
        [BUFF_STAT_UP_COOLDOWN_ADD] = args => new StatUpAddCooltimeBuff(args),
        [BUFF_FIXED_CRIT_RATE] = args => new CriticalRateFixedBuff(args),
        [BUFF_FIXED_MEGAPUNCH_CRIT_RATE] = args => new MegaPunchCriticalRateFixedBuff(args),
        [BUFF_FIXED_CRIT_RATE_ADD_DURATION] = args => new CriticalRateFixedDurationBuff(args),
        [BUFF_INCREASE_CRIT_DMG_BY_MULTIPL] = args => new CriticalDmgUpMultipleBuff(args),
        [DEBUFF_DECREASE_ATK_AND_SPD] = args => new DecreaseAtkAndSpdDebuff(args),
        [BUFF_INCREASE_ATK_AND_SPD] = args => new IncreaseAtkAndSpdBuff(args),
        [BUFF_ALLTYPE_SUPERARMOR] = args => new AllTypeSuperArmorBuff(args),
        [DEBUFF_DENY_RANDOM_DIRECTION_WEAVING] = args => new DenyRandomDirectionWeavingDebuff(args),
        [BUFF_INCREASE_RAGEPOINT_DURATION] = args => new IncreaseRagepointDurationBuff(args),
        [BUFF_ENABLE_CLINCH] = args => new EnableClinchBuff(args),
        [BUFF_CUMULATIVE_DMG_UP] = args => new CumulativeDmgUpBuff(args),
        [BUFF_CREATE_STACK_BY_SUBABILITY] = args => new CreateStackBuff(args),
        [DEBUFF_STAT_DOWN_BY_CREATE_STACK] = args => new StatDownByCreateStackDebuff(args),
        [BUFF_ONE_OFF_CRIT_CHANCE] = args => new OneOffCritChanceBuff(args),
        [BUFF_TARGET_END_ACTIVE_BUFF] = args => new TargetEndActiveBuff(args),
        [BUFF_CREATE_SHIELD] = args => new CreateShieldBuff(args),
        [BUFF_DAMAGE_AMP] = args => new DamageAmpBuff(args),
        [BUFF_DEF_PENETRATION] = args => new DefPenetrationBuff(args),
        [BUFF_FINAL_DMG_REDUCE] = args => new FinalDamageReduceBuff(args),
        [BUFF_STATUP_BY_CRITRATE] = args => new StatUpByCritrateBuff(args),
        [BUFF_CHANGE_AI_MEGA_ACTIVE_LOGIC] = args => new AIMegaActiveLogicBuff(args),
        [BUFF_HYPERGAUGE_AUTO_RECOVERY] = args => new HyperGaugeAutoRecoveryBuff(args),
        [BUFF_MEGA_DMG_UP_MULTIPLY] = args => new MegaDmgUpMultiplyBuff(args),
    };

    /// <summary>Builds a buff, if side, luck and the boxer's state allow it. It has not begun yet.</summary>
    public BaseBuff? CreateBuff(BuffItemData buffData, List<SkillAbilityItemData> abilitys)
    {
        // The tests stop at the first refusal, and their order matters for the random draw: a buff
        // for the wrong side draws no chance, while one that CanExist refuses may already have
        // drawn. The empty list needs its own test, because TrueForAll is true for an empty list
        // and a missing chance row counts as certain, so a buff without abilities would otherwise
        // pass both.
        if (abilitys.Count == 0 || !CheckBuffDirection(abilitys) || !CheckBuffChance(buffData, abilitys) || !CanExist(buffData.MainAbilityType))
            return null;

        // The buff's boxer is the owner of this skill system, so a buff meant for the opponent has
        // to be created through the opponent's system. RemoveBuff goes along as OnExit, which lets
        // a buff that ends report back here without knowing this class. IsChargeBuff keeps its
        // default of false, so a charge buff can't be made this way.
        var args = new BuffArgs(_target, buffData, abilitys, RemoveBuff);
        // The maker runs anew at each call, so two buffs of one kind share no object. A main
        // ability missing from the table raises no error: the buff comes as a BaseBuff with its
        // row and abilities.
        return BuffClasses.TryGetValue(buffData.MainAbilityType, out var make) ? make(args) : new BaseBuff(args);
    }

    /// <summary>
    /// Looks at the main ability only, so the same kind among a row's sub-abilities is not refused.
    /// Two kinds are refused in any state. The others depend on the moment of creation: damage on
    /// end needs a boxer who is not down, a shield one without super armour, and the block of
    /// stamina recovery one whose gear option is 0 or less, so a value of 1 already keeps it away.
    /// Nothing here checks again if his state changes later.
    /// </summary>
    bool CanExist(SkillAbilityType type) => type switch
    {
        CRITICAL_RATE_UP or DEBUFF_INFECTION => false,
        DEBUFF_DMG_ON_END => !_target.isDown,
        STAMINA_RECOVERY_BLOCK => _target.Option(GearOptionType.IGNORE_STAMINA_RECOVERY_BLOCK) <= 0,
        BUFF_CREATE_SHIELD => !_target.isSuperArmor,
        _ => true,
    };

    /// <summary>Some buffs come only to a boxer who acts to one side; 3 means any.</summary>
    bool CheckBuffDirection(List<SkillAbilityItemData> abilities) => abilities.TrueForAll(ability =>
        ability.AbilityType != BUFFSUB_TRIGGER_DIRECTION
        || _target.curSide != SideType.Invalid && ((int)ability.AbilityValue == (int)SideType.Back || (int)ability.AbilityValue == (int)_target.curSide));

    /// <summary>
    /// Without a chance row the buff is certain, and neither gear nor super armour is asked. With
    /// one, the boxer who would carry the buff counts, not the one who caused it: both his super
    /// armour and his gear change the odds.
    /// </summary>
    bool CheckBuffChance(BuffItemData buffData, List<SkillAbilityItemData> abilities)
    {
        // If several chance rows are present the last one decides and the earlier ones are
        // ignored: rows of 20 and 50 give 50, not 70.
        if (abilities.FindLast(ability => ability.AbilityType == BUFFSUB_ACTIVE_CHANCE) is not { } chance)
            return true;

        // Super armour puts the chance at 0 and skips the gear bonus too. Otherwise the bonus is
        // added in percentage points, looked up for this buff's id: a row of 30 and gear of 10
        // give 40, not 33. The sum is not capped here, so 80 and 30 are passed on as 110.
        var percent = _target.isSuperArmor ? 0 : chance.AbilityValue + _target.Option(GearOptionType.BUFF_ABILITY_ACTIVE_CHANCE_UP, buffData.BuffID);
        return RandomExtensions.RandomPercent(percent);
    }
}
