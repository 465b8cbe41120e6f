namespace Game.Features.Passes.Mission;

public sealed partial class MissionPassManager              // MissionPassManager.Counters.cs: what only a match knows
{
    readonly InGameEars _ears = new();

    /// <summary>How often each kind was seen in this match, in the order in which they first came.</summary>
    readonly OrderedDictionary<eSpecialSkill, int> _specialSkillMissionCountDictionary = [];

    /// <summary>A skill of the player has got onto his opponent. Only those that daze him count.</summary>
    public void AddUseSpecialSkillMissionCount(int skill_id)
    {
        if (skill_id == IdOf(ConstantsType.MissionPass_UseSpecialSkill_WeavingStuck_1) || skill_id == IdOf(ConstantsType.MissionPass_UseSpecialSkill_WeavingStuck_2))
            Count(eSpecialSkill.Weaving);
        else if (skill_id == IdOf(ConstantsType.MissionPass_UseSpecialSkill_Shock_1) || skill_id == IdOf(ConstantsType.MissionPass_UseSpecialSkill_Shock_2))
            Count(eSpecialSkill.Shock);

        static int IdOf(ConstantsType constant) => (int)ConstantTable.Instance[constant];
    }

    public void AddBlockBreakMissionCount() => Count(eSpecialSkill.BlockBreak);

    public void ResetMissionCountDictionary() => _specialSkillMissionCountDictionary.Clear();

    /// <summary>None while nothing was seen.</summary>
    public List<MissionPassAnalytics>? GetMissionPassAnalyticsList() => _specialSkillMissionCountDictionary.Count == 0 ? null
        : [.. _specialSkillMissionCountDictionary.Select(seen => new MissionPassAnalytics { mission_type = (int)seen.Key, value = seen.Value })];

    /// <summary>Adds them to the report of a match.</summary>
    public JsonData AddSkills(JsonData body)
    {
        if (GetMissionPassAnalyticsList() is { } seen)
            body.AddObject("MISSION_USE_SPECIAL_SKILL", seen);
        return body;
    }

    void ListenToMatches()
    {
        _ears.Clear();
        _ears.On<eInGameEvent.OnLateRoundStart>(e =>
        {
            if (e.Round <= 1)
                ResetMissionCountDictionary();
        });
        _ears.On<eInGameEvent.OnSkillBuff>(e =>
        {
            if (!GameManager.IsPlayer(e.Boxer))
                AddUseSpecialSkillMissionCount(e.SkillId);
        });
        _ears.On<eInGameEvent.OnBlockBroken>(e =>
        {
            if (!GameManager.IsPlayer(e.Boxer))
                AddBlockBreakMissionCount();
        });
    }

    void Count(eSpecialSkill kind) => _specialSkillMissionCountDictionary[kind] = _specialSkillMissionCountDictionary.GetValueOrDefault(kind) + 1;
}
