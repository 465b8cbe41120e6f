using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.Health.cs: what his health sets off
{
    /// <summary>How near two shares of health count as equal.</summary>
    const float EPSILON = 0.001f;

    /// <summary>Options that bring buffs each time health falls by so many percent.</summary>
    static readonly (GearOptionType option, ConstantsType step)[] DecreaseOptions =
        [(GearOptionType.TARGET_HP_DECREASE_APPLY_BUFF_640_1, ConstantsType.GearOption_Target_HP_Decrease_640_1)];

    /// <summary>The share of health at which each option acts next.</summary>
    readonly Dictionary<GearOptionType, float> HPDecreaseDictionary = [];

    public void OnTargetHpChanged() => ProcBuffOnHPChanged();

    public void OnOpponentHpChanged() => ProcBuffOnHPChanged();

    /// <summary>For a new match or another opponent.</summary>
    public void ResetHPDecreaseOptions()
    {
        HPDecreaseDictionary.Clear();
        foreach (var (option, _) in DecreaseOptions)
        {
            if (StepOf(option) is { } step && _target.Options(option).Length > 0)
                HPDecreaseDictionary[option] = 1 - step;
        }
    }

    void OnEventSkillTriggerChangeHP(float before, float now)
    {
        if (before > 0 && now < before)
            OnDecreaseHPApplyBuff();
    }

    /// <summary>Falling past several steps at once counts as one.</summary>
    void OnDecreaseHPApplyBuff()
    {
        if (_target.isDownAfterProcDamage)
            return;

        foreach (var (option, threshold) in HPDecreaseDictionary.ToArray())
        {
            var health = _target.normalizeHP;
            if (threshold < health || StepOf(option) is not { } step)
                continue;

            // Counted in whole steps from full health, since many small differences would drift.
            var passed = (int)((1 - health) / step + EPSILON);
            var next = 1 - (passed + 1) * step;
            if (next > 0.01f)
                HPDecreaseDictionary[option] = next;
            else
                HPDecreaseDictionary.Remove(option);

            if (GameManager.IsSetHPDPOnStartGame)
                continue;

            foreach (var (row, level) in BuffsOf(option).ToArray())
                AddBuff(row, (int)level);
        }
    }

    void OnProcessRefreshHP()
    {
        ProcBuffOnHPChanged();
        GameManager.GetOpponent(_target)?.skillSystem?.ProcBuffOnHPChanged();
    }

    /// <summary>Some buffs hold only while health is above or below something.</summary>
    void ProcBuffOnHPChanged()
    {
        if (GameManager.GetOpponent(_target) is not { } opponent || _target.Gear() is not { } gear
            || gear.GetParamKeys(_target.CharId, GearOptionType.APPLY_BUFF_ON_ENEMYHP) is not { } ids)
            return;

        foreach (var id in ids)
        {
            if (SkillTable.Instance.GetBuffItemData(id) is not { } row)
                continue;

            var level = (int)gear.GetValue(_target.CharId, GearOptionType.APPLY_BUFF_ON_ENEMYHP, id);
            foreach (var ability in AbilitiesOf(row, level))
            {
                if (IsHolding(ability, opponent) is not { } isHolding)
                    continue;

                if (!isHolding)
                    RemoveBuffAll(id);
                else if (ability.AbilityType is BUFFSUB_ENEMYHP_CONDITION_MORE or BUFFSUB_ENEMYHP_CONDITION_LESS || !CheckBuffActivated(id))
                    AddBuff(row, level);
            }
        }
    }

    /// <summary>None for abilities that are no condition.</summary>
    bool? IsHolding(SkillAbilityItemData condition, Character opponent)
    {
        var (theirs, limit) = (opponent.normalizeHP, condition.AbilityValue * 0.01f);
        return condition.AbilityType switch
        {
            BUFFSUB_ENEMYHP_CONDITION_MORE => theirs >= limit - EPSILON,
            BUFFSUB_ENEMYHP_CONDITION_LESS => theirs <= limit + EPSILON,
            BUFFSUB_HP_COMPARE_UPPER_THEN_NPC => theirs < _target.normalizeHP,
            BUFFSUB_HP_COMPARE_LOWER_THEN_NPC => _target.normalizeHP < theirs,
            _ => null,
        };
    }

    /// <summary>A share of health; none when the constant says that the option is off.</summary>
    static float? StepOf(GearOptionType option) =>
        (float)ConstantTable.Instance[Array.Find(DecreaseOptions, row => row.option == option).step] * 0.01f is >= 0.01f and <= 1 and var step ? step : null;
}
