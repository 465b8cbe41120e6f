namespace Rules.Leagues;

/// <summary>From a level or number of star points on: the groups that a gift is drawn from, and how likely each is.</summary>
public sealed class MatchRewardGroup
{
    [Column("LV_ID")] public int RewardID;
    [Column("RewardGuide_Gold")] public string Guide_Gold = "";
    [Column("RewardGuide_Gloves")] public string Guide_Glove = "";
    [Column("RewardGuide_Armors")] public string Guide_Armor = "";
    [Column("GROUP_ID_1")] public int RewardGroupID_1;
    [Column("GROUP_RATE_1")] public int RewardGroupRate_1;
    [Column("GROUP_ID_2")] public int RewardGroupID_2;
    [Column("GROUP_RATE_2")] public int RewardGroupRate_2;
    [Column("GROUP_ID_3")] public int RewardGroupID_3;
    [Column("GROUP_RATE_3")] public int RewardGroupRate_3;
    public string Image = "";
}

/// <summary>A gift of a group, and what a player gets who can't take it.</summary>
public sealed class MatchRewardItemGroup
{
    [Column("GROUP_ID")] public int GroupID;
    [Column("ITEM_KIND")] public string RewardType = "";
    [Column("ITEM_ID")] public int RewardID;
    [Column("ITME_VALUE")] public int RewardValue;
    [Column("ITEM_RATE")] public int RewardRate;
    public string AlternateItemKind = "";
    public int AlternateID;
    public int AlternateValue;
}

/// <summary>What a match pays.</summary>
public sealed class MatchRewardContainer : TableContainer
{
    public List<MatchRewardGroup> RewardGroup = [];
    public List<MatchRewardItemGroup> RewardItemGroup = [];
}
