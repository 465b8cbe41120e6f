namespace Rules.Fight.Ai;

/// <summary>Opponents of about the same strength.</summary>
public sealed class UserDataMatchBotSelectData
{
    public int group;
    public int min_battle_point;
    public int max_battle_point;
    public int user_cnt;
}

/// <summary>Which of them a player meets.</summary>
[XmlOption(Server)]
[Root("Items")]
public sealed class UserDataMatchBotSelectContainer : TableContainer
{
    [Rows(null, "Item")] public List<UserDataMatchBotSelectData> items = [];
}
