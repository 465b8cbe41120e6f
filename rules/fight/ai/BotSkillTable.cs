namespace Rules.Fight.Ai;

/// <summary>How a skill of a computer boxer works.</summary>
public enum eBotSkillType
{
    None,
    Passive,
    Active,
    SuperCombo,
}

/// <summary>What sets a skill of a computer boxer off.</summary>
public enum eBotSkillTriggerType
{
    None,
    APPLY_BUFF_ON_GROGGY,
    APPLY_BUFF_EQUIP_TARGET_GEAR,
    APPLY_BUFF_EQUIP_TARGET_GEARSET,
    APPLY_BUFF_GUARD_SUCCEED,
    APPLY_BUFF_GUARD_SKILL_SUCCEED,
    APPLY_BUFF_POSTURE_RATE_BELOW,
    APPLY_BUFF_POSTURE_RATE_ABOVE,
    APPLY_BUFF_ON_CLINCH,
    APPLY_BUFF_DP_RATE_BELOW,
    APPLY_BUFF_DP_RATE_ABOVE,
    APPLY_BUFF_ON_RAGE,
    APPLY_BUFF_ON_GUARDBRAKE,
    APPLY_BUFF_ON_GUARD,
    APPLY_BUFF_ON_SHOCK,
    APPLY_BUFF_ON_LOW_STAMINA,
    APPLY_BUFF_GAME_START,
    APPLY_BUFF_ON_HIT,
    APPLY_BUFF_TARGET_CHARACTER,
    APPLY_BUFF_MEGAPUNCH_ON_HIT,
    APPLY_BUFF_DEBUFF_END,
    APPLY_BUFF_ON_DEBUFF,
    APPLY_BUFF_USE_BOSS_SKILL,
    APPLY_BUFF_SUPER_COMBO_SEQUENTIAL,
    REMOVE_BUFF_GUARD_SUCCEED,
}

/// <summary>Whom a trigger watches.</summary>
public enum eBotSkillTriggerTarget
{
    None,
    Target,
    Opponent,
    Both,
}

/// <summary>A skill that only computer boxers have.</summary>
public sealed class BotSkillData
{
    public int ID;
    public eBotSkillType Type;
    public int Level;
    public int TriggerID;
    public int BuffID;

    // Seconds until it works again.
    public int CoolDown;
    public string IconName = "";
    public string SkillName = "";
    public string SkillDesc = "";
    public bool IsShowState;
    public string BossSkillAnimName = "";

    public BotSkillTriggerData? TriggerData => BotSkillTable.Instance.GetTrigger(TriggerID);
}

/// <summary>When a skill works.</summary>
public sealed class BotSkillTriggerData
{
    public int ID;
    [Column("Type")] public eBotSkillTriggerType SkillType;
    [Column("TriggerTarget")] public eBotSkillTriggerTarget Target;
    [Column("TriggerParam")] public int Param;
    [Column("TriggerValue")] public int Value;
    [Column("TriggerValueList")] public string _valuesString = "";

    /// <summary>What the list names. Pieces that are no ids are left out.</summary>
    public List<int> Values => field ??=
        [.. _valuesString.Split(',').Select(piece => int.TryParse(piece, CultureInfo.InvariantCulture, out var id) ? id : 0).Where(id => id > 0)];

    /// <summary>One of the list, or the single value when there is no list.</summary>
    public bool ContainValue(int val) => Values.Count > 0 ? Values.Contains(val) : val == Value;
}

/// <summary>The skills of made-up opponents.</summary>
public sealed class BotSkillContainer : TableContainer
{
    [Rows("BotSkillData")] public List<BotSkillData> Skills_ = [];
    [Rows("BotSkillTriggerData")] public List<BotSkillTriggerData> Triggers_ = [];
}

/// <summary>The skills of made-up opponents, and what sets them off.</summary>
public sealed class BotSkillTable : BaseTable<int, BotSkillData, BotSkillContainer, BotSkillTable>
{
    readonly Dictionary<int, BotSkillTriggerData> _triggers = [];

    public BotSkillData? GetBotSkill(int id) => Get(id);

    public BotSkillTriggerData? GetTrigger(int id) => _triggers.GetValueOrDefault(id);

    public override void Release()
    {
        base.Release();
        _triggers.Clear();
    }

    protected override bool Build(StringBuilder message, BotSkillContainer container, bool checkValidity)
    {
        if (!AddRows(message, container.Skills_, skill => skill.ID))
            return false;
        foreach (var trigger in container.Triggers_)
        {
            if (!_triggers.TryAdd(trigger.ID, trigger))
                return Fail(message, $"ID : {trigger.ID} is Conflicts!");
        }

        return true;
    }
}
