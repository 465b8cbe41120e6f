namespace Rules.Clans;

/// <summary>What so many members earn their clan by coming.</summary>
public sealed class ClanAttendReward
{
    public int ClanLevel;
    public int Person;
    public string RewardType = "";
    public int RewardID;
    public int RewardValue;
}

/// <summary>What a clan gets when its members come.</summary>
[XmlOption(Invalid)]
public sealed class ClanAttendRewardContainer : TableContainer
{
    [Rows("AttendRewardList")] public List<ClanAttendReward> RewardList = [];
}
