using static Rules.Fight.Skills.eSuperComboSkillAbilityType;
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Special.SuperCombo;

public sealed partial class SuperComboSystem
{
    /// <summary>Under which gear shortens the rest of a combo, and makes its buff likelier.</summary>
    const int CoolDownKey = 6, BuffKey = 7;

    List<SkillAbilityItemData> _cashedSkillAbilityItemDatas = [];

    /// <summary>0 for what this combo does not do.</summary>
    public float GetSkillAbilityValue(SkillAbilityType type) => _cashedSkillAbilityItemDatas.Find(row => row.AbilityType == type)?.AbilityValue ?? 0;

    void SetSkillAbilityItemDatas() => _cashedSkillAbilityItemDatas = [.. (CurrentEquippedSuperComboSkillData?.SuperComboSkillAbilityIDList ?? [])
        .Select(id => SkillTable.Instance.GetSkillAbilityItemData(id, EquippedGearLevel)).OfType<SkillAbilityItemData>()];

    /// <summary>Gear can only shorten it.</summary>
    float GetSuperComboSkillCoolTime()
    {
        var saved = Math.Min(0, _target.Option(GearOptionType.INCREASE_SUPERCOMBOSKILL_ABILITY_VALUE, CoolDownKey) * 0.001f);
        return Math.Max(0, CurrentEquippedSuperComboSkillData!.GetSkillCoolTime(EquippedGearLevel) + saved);
    }

    void OnCheckBuffTrigger(AttackResult result)
    {
        var row = CurrentEquippedSuperComboSkillData!;
        if (row.BuffTriggerType == eBuffTriggerType.None)
            return;

        var more = _target.Option(GearOptionType.INCREASE_SUPERCOMBOSKILL_ABILITY_VALUE, BuffKey) * 0.001f * 0.01f;
        var isDrawn = RandomSource.main.Range(0f, 1f) <= row.GetActiveBuffChance(EquippedGearLevel) + Math.Max(0, more);
        if (!isDrawn || row.BuffTriggerType == eBuffTriggerType.OnHit && !result.isAnyHitWithDamage
            || SkillTable.Instance.GetBuffItemData(row.BuffID) is not { } buff)
            return;

        if (buff.BuffTarget != BuffTarget.OPPONENT)
            _target.skillSystem?.AddBuff(buff, EquippedGearLevel);
        if (buff.BuffTarget != BuffTarget.SELF && _target.opponent is { } other && !(other.isBossCharacter && buff.BuffType == BuffType.Debuff))
            other.skillSystem?.AddBuff(buff, EquippedGearLevel);
    }

    /// <summary>Charges and drains go to the owner; what is lost, and breath that is given, concerns whom the row names.</summary>
    void OnCheckSkillAbilityTrigger(eSuperComboSkillAblityTrigger trigger, AttackResult result)
    {
        if (CurrentEquippedSuperComboSkillData is not { } row || row.SkillAbilityTriggerType != trigger || row.SkillAbilityTarget == eSuperComboSkillAbilityTarget.None
            || (row.SkillAbilityTarget == eSuperComboSkillAbilityTarget.Opponent ? _target.opponent : _target) is not { } target)
            return;

        switch (row.SkillAbilityType)
        {
            case SUPER_COMBO_SKILL_CHARGE_DP:
                Heal(0, Value(SUPER_COMBO_SKILL_CHARGE_DP_PCT_VALUE) * target.curHP);
                break;
            case SUPER_COMBO_SKILL_CHARGE_HP:
                var health = Value(SUPER_COMBO_SKILL_CHARGE_HP_PCT_VALUE) * target.maxHP;
                Heal(health, health);
                break;
            case SUPER_COMBO_SKILL_DRAIN_DP:
                Heal(0, Value(SUPER_COMBO_SKILL_DRAIN_DP_PCT_VALUE) * result.damageDP);
                break;
            case SUPER_COMBO_SKILL_DRAIN_HP:
                var drained = Value(SUPER_COMBO_SKILL_DRAIN_HP_PCT_VALUE) * result.damageHP;
                Heal(drained, drained);
                break;
            case SUPER_COMBO_SKILL_LOSE_HYPER when !target.isRage:
                target.AddRageGuage(-Value(SUPER_COMBO_SKILL_LOSE_HYPER_PCT_VALUE));
                break;
            case SUPER_COMBO_SKILL_DRAIN_HYPER when !target.isRage && Value(SUPER_COMBO_SKILL_DRAIN_HYPER_PCT_VALUE) != 0:
                var rage = Math.Min(Value(SUPER_COMBO_SKILL_LOSE_HYPER_PCT_VALUE), target.rageGauge);
                target.AddRageGuage(-rage);
                _target.AddRageGuage(rage * Value(SUPER_COMBO_SKILL_DRAIN_HYPER_PCT_VALUE));
                break;
            case SUPER_COMBO_SKILL_LOSE_STAMINA:
                target.staminaSystem?.StaminaConsume(Value(SUPER_COMBO_SKILL_LOSE_STAMINA_PCT_VALUE), byOther: true);
                break;
            case SUPER_COMBO_SKILL_DRAIN_STAMINA when Value(SUPER_COMBO_SKILL_DRAIN_STAMINA_PCT_VALUE) != 0:
                var breath = Value(SUPER_COMBO_SKILL_LOSE_STAMINA_PCT_VALUE);
                target.staminaSystem?.StaminaConsume(breath, byOther: true);
                _target.staminaSystem?.StaminaRecovery(breath * Value(SUPER_COMBO_SKILL_DRAIN_STAMINA_PCT_VALUE));
                break;
            case SUPER_COMBO_SKILL_CHARGE_STAMINA:
                target.staminaSystem?.StaminaRecovery((int)Value(SUPER_COMBO_SKILL_CHARGE_STAMINA_PCT_VALUE) * 0.01f);
                break;
            case SUPER_COMBO_SKILL_ACTIVE_CHARGE_STAMINA:
                target.staminaSystem?.StaminaRecovery((int)Value(SUPER_COMBO_SKILL_ACTIVE_CHARGE_STAMINA_PCT_VALUE) * 0.01f);
                break;
            case SUPER_COMBO_SKILL_COOLDOWN_REDUCTION when Character.Chance((int)Value(SUPER_COMBO_SKILL_COOLDOWN_REDUCTION_CHANCE_PCT_VALUE)):
                target.SuperComboSystem?.coolDown -= Value(SUPER_COMBO_SKILL_COOLDOWN_REDUCTION_TIME_VALUE);
                break;
        }

        float Value(SkillAbilityType type) => GetSkillAbilityValue(type);
    }

    void Heal(float hp, float dp)
    {
        if (hp + dp == 0)
            return;

        _target.ProcRecovery(hp, dp);
        BoxerRecords.Health(_target);
    }
}
