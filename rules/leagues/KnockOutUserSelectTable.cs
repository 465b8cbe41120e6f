namespace Rules.Leagues;

/// <summary>How strong the players are who stand in a match of a group.</summary>
public sealed class KnockOutUserSelectData
{
    public int group;
    public int match;
    [Column("statmin")] public int min_stat;
    [Column("statmax")] public int max_stat;
    public int bpmin;
    public int bpmax;
}

/// <summary>Whom a player meets in the knockout mode.</summary>
public sealed class KnockOutUserSelectContainer : TableContainer
{
    [Rows("KnockOutUserSelect")] public List<KnockOutUserSelectData> KnockoutUserSelectDataList = [];
}
