namespace Rules.Leagues;

/// <summary>A match that the promoter may arrange.</summary>
public sealed class PromoterMatchData
{
    public int Match_ID;
    public int Match_Type;
    public string Match_Kind = "";
    public string Match_Name = "";

    // Numbers of week days.
    public string Match_Day = "";
    public int Match_Rate;
    public int ReadyMatch_Count;
    public string Match_Desc1 = "";

    // The sponsor and his level that let a player in; others pay the fee.
    public int EntryTerms_Type;
    public int EntryTerms_Value;
    public string PassFee_Kind = "";
    public int PassFee_Value;
    public int Reward_PackageID;
    public int Match_TimeLimit;
    public int OpponentTrophy_Adjust;
    public string PosterBG_Image = "";
    public int Rematch_WaitingTime;
    [Column("PoseClip_PC")] public string PosClip_PC = "";
    public string PoseClip_NPC = "";
    public string VipIcon = "";
}

/// <summary>The opponents whom the promoter sends.</summary>
public sealed class PromoterMatchContainer : TableContainer
{
    [Rows("PromoterMatch")] public List<PromoterMatchData> items = [];
}
