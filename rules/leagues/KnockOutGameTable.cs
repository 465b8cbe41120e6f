namespace Rules.Leagues;

/// <summary>What a best score pays.</summary>
public sealed class KnockOutReward
{
    public int ScoreMin;
    public int ScoreMax;
    public int RewardPackageID;
}

/// <summary>An opponent on the way through a run: how he fights, where, and what he is worth.</summary>
public sealed class KnockOutGameData
{
    public int OpID;
    public int Trophy;
    public int EvadeJab;
    public int EvadeHook;
    public int EvadeUppercut;
    public int EvadeClinch;
    public int CancelChanceJab;
    public int CancelChanceHook;
    public int CancelChanceUppercut;
    public int CounterPriorityJabtoJab;
    public int CounterPriorityJabtoHook;
    public int CounterPriorityJabtoUpper;
    public int CounterPriorityHooktoJab;
    public int CounterPriorityHooktoHook;
    public int CounterPriorityHooktoUpper;
    public int CounterPriorityUppertoJab;
    public int CounterPriorityUppertoHook;
    public int CounterPriorityUppertoUpper;
    public int IntervalRewardPackageID;
    public int WinRewardPackageID;
    public string KnockOutStadium = "";
}

/// <summary>The seasons, opponents and rules of the knockout mode.</summary>
[XmlOption(All)]
public sealed class KnockOutGameContainer : TableContainer
{
    [Rows("SeasonReward")] public List<KnockOutReward> rewearditems = [];
    [Rows("OpponentPick")] public List<KnockOutGameData> botitems = [];
}
