namespace Rules.Clans;

/// <summary>What a clan gets when its members come.</summary>
[XmlOption(Invalid)]
public sealed class ClanAttendRewardContainer : TableContainer;
