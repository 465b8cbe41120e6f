namespace Rules.Fight.Ai;

/// <summary>An opponent who plays as if a person did.</summary>
public sealed class MatchBotUserData
{
    public long Botidx;
    public int DivisionGrade;
    public int LeaderScore;
    public int SearchMinBattlePotint;
    public int SearchMaxBattlePotint;
    public string Name = "";
    public string ProfileData_Message = "";
    public string ProfileData_url = "";
}

/// <summary>Made-up players to fight against.</summary>
public sealed class MatchBotUserContainer : TableContainer
{
    [Rows("BotUserData")] public List<MatchBotUserData> datas = [];
}
