namespace Rules.Fight.Ai;

/// <summary>An opponent who fights with a player's data.</summary>
public sealed class UserDataMatchBotData
{
    public int Botidx;
    [Column("Memberidx")] public long member_idx;
    public int BattlePoint;
    [Column("LeaderScore")] public int _leaderScore;
    public string Name = "";
    public int ProfileID;
    [Column("ProfileData")] public string ProfileData_Message = "";
}

/// <summary>Opponents that the server makes up.</summary>
[XmlOption(Server)]
[Root("Items")]
public sealed class UserDataMatchBotContainer : TableContainer
{
    [Rows(null, "Item")] public List<UserDataMatchBotData> items = [];
}
