namespace Rules.Fight.Skills;

/// <summary>What switches a mastery's abilities on.</summary>
public enum eSkillTriggerType
{
    None,
    TARGET_BODY_TYPE,
    ON_DEBUFF,
    ON_GROGGY,
    OVER_STAMINA,
    ON_RAGE,
    ON_GUARD_SUCCEED,
    ROUND_START,
    AFTER_DOWN,
    HP_UNDER,
    HP_OVER,
    OFF_RAGE = 9000,
    OFF_DEBUFF,
}

/// <summary>Whom a trigger watches.</summary>
public enum eSkillTriggerTarget
{
    None,
    Target,
    Opponent,
}

/// <summary>A condition that several features share.</summary>
public sealed class PublicSkillTriggerData
{
    public int SkillTriggerID;
    public eSkillTriggerType SkillTriggerType;
    public eSkillTriggerTarget SkillTriggerTarget;

    // A body type, a kind of punch or a round; 4 stands for any.
    public int SkillTriggerParam;

    // Buffs, or a threshold in hundredths of a percent.
    [Column("SkillTriggerValue")] public List<int> SkillTriggerValueList = [];
}

/// <summary>Skills that a match sets off for everybody.</summary>
public sealed class PublicSkillTriggerContainer : TableContainer
{
    [Rows("PublicSkillTriggerData")] public List<PublicSkillTriggerData> Public_Skill_Trigger_Data = [];
}

/// <summary>The conditions in the order of the file.</summary>
public sealed class PublicSkillTriggerTable : BaseTable<int, PublicSkillTriggerData, PublicSkillTriggerContainer, PublicSkillTriggerTable>
{
    public IReadOnlyList<PublicSkillTriggerData> PublicSkillTriggerDataList { get; private set; } = [];

    public override void Release()
    {
        base.Release();
        PublicSkillTriggerDataList = [];
    }

    protected override bool Build(StringBuilder message, PublicSkillTriggerContainer container, bool checkValidity)
    {
        container.Public_Skill_Trigger_Data.ForEach(static row => row.SkillTriggerValueList.RemoveAll(static value => value <= 0));
        PublicSkillTriggerDataList = container.Public_Skill_Trigger_Data;
        return AddRows(message, PublicSkillTriggerDataList, row => row.SkillTriggerID);
    }
}
