/*
 * Turns the table row of the equipped combo into effects in the fight. SetSkillAbilityItemDatas
 * caches the ability rows for the current combo and gear level, and GetSkillAbilityValue reads its
 * numbers from there. OnAttackResult calls the two checks for buff and ability when a blow of the
 * combo is judged, and the start of an attack triggers the abilities meant for activation.
 * ProcessSkillAbility then picks the target and looks up the action by ability type.
 */
using static Rules.Fight.Skills.eSuperComboSkillAbilityType;
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Special.SuperCombo;

public sealed partial class SuperComboSystem
{
    /// <summary>Under which gear shortens the rest of a combo, and makes its buff likelier.</summary>
    const int CoolDownKey = 6, BuffKey = 7;

    /// <summary>
    /// Stays as it is until SetSkillAbilityItemDatas runs again, so that has to follow a change of
    /// combo or gear level.
    /// </summary>
    List<SkillAbilityItemData> _cashedSkillAbilityItemDatas = [];
    /// <summary>
    /// Built on first use, as the actions need this instance.
    /// </summary>
    Dictionary<eSuperComboSkillAbilityType, Action<Character, AttackResult>> _skillAbilityProcessDictionary => field ??= SetProcessFunctions();

    /// <summary>0 for what this combo does not do.</summary>
    public float GetSkillAbilityValue(SkillAbilityType type) => _cashedSkillAbilityItemDatas.Find(row => row.AbilityType == type)?.AbilityValue ?? 0;

    /// <summary>
    /// Ids without a row are dropped by OfType, and without a combo the list is empty, so each
    /// value reads as 0.
    /// </summary>
    void SetSkillAbilityItemDatas() => _cashedSkillAbilityItemDatas = [.. (CurrentEquippedSuperComboSkillData?.SuperComboSkillAbilityIDList ?? [])
        .Select(id => SkillTable.Instance.GetSkillAbilityItemData(id, EquippedGearLevel)).OfType<SkillAbilityItemData>()];

    /// <summary>Gear can only shorten it.</summary>
    float GetSuperComboSkillCoolTime()
    {
        // The option counts in thousandths: -1500 takes 1.5 off, so 8 becomes 6.5. A positive
        // option is cut to 0 and the result never falls below 0. A combo must be equipped.
        var saved = Math.Min(0, _target.Option(GearOptionType.INCREASE_SUPERCOMBOSKILL_ABILITY_VALUE, CoolDownKey) * 0.001f);
        return Math.Max(0, CurrentEquippedSuperComboSkillData!.GetSkillCoolTime(EquippedGearLevel) + saved);
    }

    void OnCheckBuffTrigger(AttackResult result)
    {
        var row = CurrentEquippedSuperComboSkillData!;
        if (row.BuffTriggerType == eBuffTriggerType.None)
            return;

        // Thousandths of a percent become a fraction: 5000 is 5 percent, or 0.05, and lifts a
        // chance of 0.2 to 0.25. A negative option does not lower the chance.
        var more = _target.Option(GearOptionType.INCREASE_SUPERCOMBOSKILL_ABILITY_VALUE, BuffKey) * 0.001f * 0.01f;
        var isDrawn = RandomSource.main.Range(0f, 1f) <= row.GetActiveBuffChance(EquippedGearLevel) + Math.Max(0, more);
        // The && binds tighter than the ||: OnHit needs a hit with damage besides the luck of the
        // draw, while other triggers need the draw alone.
        if (!isDrawn || row.BuffTriggerType == eBuffTriggerType.OnHit && !result.isAnyHitWithDamage
            || SkillTable.Instance.GetBuffItemData(row.BuffID) is not { } buff)
            return;

        // A buff marked neither SELF nor OPPONENT passes both this test and the next, and so goes
        // to both boxers. A boss is spared debuffs.
        if (buff.BuffTarget != BuffTarget.OPPONENT)
            _target.skillSystem?.AddBuff(buff, EquippedGearLevel);
        if (buff.BuffTarget != BuffTarget.SELF && _target.opponent is { } other && !(other.isBossCharacter && buff.BuffType == BuffType.Debuff))
            other.skillSystem?.AddBuff(buff, EquippedGearLevel);
    }

    void OnCheckSkillAbilityTrigger(AttackResult result)
    {
        if (result.isAnyHitWithDamage)
            ProcessSkillAbility(eSuperComboSkillAblityTrigger.OnHit, _target, result);
    }

    /// <summary>Nothing was hit yet, so drains bring nothing.</summary>
    void OnCheckSkillAbilityTriggerSuperComboComplete(Character comboUser) => ProcessSkillAbility(eSuperComboSkillAblityTrigger.SuperComboActivated, comboUser, default);

    void ProcessSkillAbility(eSuperComboSkillAblityTrigger trigger, Character comboUser, AttackResult result)
    {
        // Any target other than None or Opponent means the user himself. If there is no opponent,
        // or no action for the ability type, nothing happens.
        if (CurrentEquippedSuperComboSkillData is { } row && row.SkillAbilityTriggerType == trigger && row.SkillAbilityTarget != eSuperComboSkillAbilityTarget.None
            && (row.SkillAbilityTarget == eSuperComboSkillAbilityTarget.Opponent ? comboUser.opponent : comboUser) is { } target)
            _skillAbilityProcessDictionary.GetValueOrDefault(row.SkillAbilityType)?.Invoke(target, result);
    }

    /// <summary>Charges and drains go to the owner; what is lost, and breath that is given, concerns whom the row names.</summary>
    Dictionary<eSuperComboSkillAbilityType, Action<Character, AttackResult>> SetProcessFunctions() => new()
    {
        [SUPER_COMBO_SKILL_CHARGE_DP] = (target, _) => Heal(0, GetSkillAbilityValue(SUPER_COMBO_SKILL_CHARGE_DP_PCT_VALUE) * target.curHP),
        [SUPER_COMBO_SKILL_CHARGE_HP] = (target, _) => HealBoth(GetSkillAbilityValue(SUPER_COMBO_SKILL_CHARGE_HP_PCT_VALUE) * target.maxHP),
        [SUPER_COMBO_SKILL_DRAIN_DP] = (_, result) => Heal(0, GetSkillAbilityValue(SUPER_COMBO_SKILL_DRAIN_DP_PCT_VALUE) * result.damageDP),
        [SUPER_COMBO_SKILL_DRAIN_HP] = (_, result) => HealBoth(GetSkillAbilityValue(SUPER_COMBO_SKILL_DRAIN_HP_PCT_VALUE) * result.damageHP),
        [SUPER_COMBO_SKILL_LOSE_HYPER] = (target, _) => LoseRage(target, GetSkillAbilityValue(SUPER_COMBO_SKILL_LOSE_HYPER_PCT_VALUE)),
        [SUPER_COMBO_SKILL_DRAIN_HYPER] = (target, _) => DrainRage(target, GetSkillAbilityValue(SUPER_COMBO_SKILL_DRAIN_HYPER_PCT_VALUE)),
        [SUPER_COMBO_SKILL_LOSE_STAMINA] = (target, _) => target.staminaSystem?.StaminaConsume(GetSkillAbilityValue(SUPER_COMBO_SKILL_LOSE_STAMINA_PCT_VALUE), byOther: true),
        [SUPER_COMBO_SKILL_DRAIN_STAMINA] = (target, _) => DrainStamina(target, GetSkillAbilityValue(SUPER_COMBO_SKILL_DRAIN_STAMINA_PCT_VALUE)),
        [SUPER_COMBO_SKILL_CHARGE_STAMINA] = (target, _) => ChargeStamina(target, SUPER_COMBO_SKILL_CHARGE_STAMINA_PCT_VALUE),
        [SUPER_COMBO_SKILL_ACTIVE_CHARGE_STAMINA] = (target, _) => ChargeStamina(target, SUPER_COMBO_SKILL_ACTIVE_CHARGE_STAMINA_PCT_VALUE),
        [SUPER_COMBO_SKILL_COOLDOWN_REDUCTION] = (target, _) => ShortenCoolDown(target),
    };

    static void LoseRage(Character target, float rage)
    {
        // A gauge that is in rage is left alone.
        if (!target.isRage)
            target.AddRageGuage(-rage);
    }

    /// <param name="share">Of what the target loses.</param>
    void DrainRage(Character target, float share)
    {
        if (target.isRage || share == 0)
            return;

        // The LOSE value is the amount and the DRAIN value the share. Capped at what the target
        // has: for 30 with a gauge of 20 and a share of 0.5, he loses 20 and the owner gains 10.
        var rage = Math.Min(GetSkillAbilityValue(SUPER_COMBO_SKILL_LOSE_HYPER_PCT_VALUE), target.rageGauge);
        target.AddRageGuage(-rage);
        _target.AddRageGuage(rage * share);
    }

    /// <param name="share">Of what the target loses.</param>
    void DrainStamina(Character target, float share)
    {
        // Without a share the target keeps his stamina too.
        if (share == 0)
            return;

        // Again LOSE gives the amount and DRAIN the share: 0.2 at a share of 0.5 brings the owner
        // 0.1.
        var breath = GetSkillAbilityValue(SUPER_COMBO_SKILL_LOSE_STAMINA_PCT_VALUE);
        target.staminaSystem?.StaminaConsume(breath, byOther: true);
        _target.staminaSystem?.StaminaRecovery(breath * share);
    }

    /// <summary>Whole percents.</summary>
    void ChargeStamina(Character target, SkillAbilityType type) => target.staminaSystem?.StaminaRecovery((int)GetSkillAbilityValue(type) * 0.01f);

    void ShortenCoolDown(Character target)
    {
        // The cast cuts off fractions, so 12.7 counts as 12.
        if (Character.Chance((int)GetSkillAbilityValue(SUPER_COMBO_SKILL_COOLDOWN_REDUCTION_CHANCE_PCT_VALUE)))
            target.SuperComboSystem?.CoolDownValue = GetSkillAbilityValue(SUPER_COMBO_SKILL_COOLDOWN_REDUCTION_TIME_VALUE);
    }

    void HealBoth(float health) => Heal(health, health);

    void Heal(float hp, float dp)
    {
        // Nothing to heal, as with a drain from a blow without damage, must leave no entry in the
        // record.
        if (hp + dp == 0)
            return;

        // Before the record, which is to show the health after healing.
        _target.ProcRecovery(hp, dp);
        BoxerRecords.Health(_target);
    }
}
