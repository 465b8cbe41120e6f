namespace Rules.Guides;

/// <summary>Guidance for some players, and how often it comes.</summary>
public sealed class GuideProcessData
{
    public int GuideProcessID;
    public int Set_ProcessGroupID;
    public int Set_PublicTargetID;
    public int GuideProcessScore;
    public eRepeatType RepeatType;
    public int RepeatValue;

    public enum eRepeatType
    {
        CoolDown,
        ComebackUserStartAndMaintainOneTime,
        Always,
        OneTime,
        WeeklyOneTime,
    }
}

/// <summary>A step of it.</summary>
public sealed class GuideProcessGroupData
{
    public int ProcessGroupID;
    public int ProcessOrder;
    public int Set_PublicTargetID;
    public eProcessType ProcessType;
    public int ProcessValue;
    public string ProcessValueParam = "";

    public enum eProcessType
    {
        none = 0,
        Storytelling = 10,
        Destination = 20,
        Custom = 30,
    }
}

/// <summary>The guides and their steps.</summary>
public sealed class GuideProcessContainer : TableContainer
{
    public List<GuideProcessData> GuideProcessListData = [];
    public List<GuideProcessGroupData> GuideProcessGroupData = [];
}
