using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.Abilities.cs: what his skills make of him, and how often
{
    readonly Dictionary<int, int> currentActivePerGame = [];
    readonly Dictionary<int, int> currentActivePerRound = [];

    HeldAbilities _abilities = new([]);

    /// <summary>What all held skills give of an ability together. Those for clan fights count only there.</summary>
    public float GetSkillAbilityValue(SkillAbilityType type) => GameManager.curGameMode == null ? 0
        : _abilities.Value(type, GameManager.match is { isClanFight: true });

    public bool IsHaveSkillAbilityType(SkillAbilityType type) => _abilities.Types.Contains(type);

    /// <summary>The buff of a held skill.</summary>
    public BuffItemData? GetBuffItemData(int skillId) => _abilities.BuffOf(skillId);

    /// <summary>Whether a held skill can bring a buff of that kind.</summary>
    public bool CheckHaveBuffSkill(SkillAbilityType type) => _abilities.Buffs.Any(buff => buff.MainAbilityType == type);

    /// <summary>The skill that grants an ability with a limit.</summary>
    public BaseSkillItem? GetLimitedSkill(SkillAbilityType type) => _abilities.GrantedBy(type);

    /// <summary>Counts a use of a skill. False when it has none left in this game or round.</summary>
    public bool CheckActiveChance(int skillID)
    {
        if (_abilities.LimitOf(skillID, ACTIVATE_PER_GAME) is { } perGame)
            return Use(currentActivePerGame, perGame);
        return _abilities.LimitOf(skillID, ACTIVATE_PER_ROUND) is not { } perRound || Use(currentActivePerRound, perRound);

        bool Use(Dictionary<int, int> uses, int limit)
        {
            var used = uses.GetValueOrDefault(skillID);
            if (used >= limit)
                return false;

            uses[skillID] = used + 1;
            return true;
        }
    }

    /// <summary>The gear may have brought a new set of stats.</summary>
    public override void OnStatsChanged() => RefreshStatVariation();

    /// <summary>Worked out anew whenever the skills change, so that none leaves anything behind.</summary>
    void RefreshAbilities()
    {
        _abilities = new(_skills.Values.Select(held => (held.item, held.row)));
        RefreshStatVariation();
    }

    /// <summary>Some skills raise stats.</summary>
    void RefreshStatVariation()
    {
        if (_target.statSystem?.GetTable<SkillStatTable>() is not { } stats)
            return;

        stats.Reset();
        for (var type = POWER_JAB_STAT_VARIATION; type <= RECOVERY_STAT_VARIATION; type++)
        {
            var stat = CommonLogicFunc.GetStatTypeFromSkillVariation(type);
            foreach (var ability in _abilities.Of(type))
                stats.AddLevel((StatType)stat, (int)ability.AbilityValue);
        }
    }
}
