namespace Rules.Houses;

/// <summary>What owning something rich brings for good.</summary>
public enum eRewardType
{
    Coin,
    Wheel,
    DailyMissionCount,
    SuperRichStaffRank,
    Package,
    Gold,
    GymPoint,
}

/// <summary>A house, a vehicle or a servant.</summary>
public sealed class SuperRichData
{
    public int Id;
    public eSuperRichType Category;
    public string Name = "";
    public string Desc = "";
    public string PriceType = "";
    public int PriceValue;
    public string Resource = "";
    public string Image = "";
    public string Icon = "";
    public int Order;
    public string SceneHouse = "";
    public int RewardValue;
    public string RewardDesc = "";
    public int MailSubType;
    public bool IsActive;
    public string VehicleModel = "";
    public string NoBackGroundImage = "";
    public string StaffNotificationImage = "";
    public string StaffNotificationDesc = "";
    public eRewardType RewardType;
}

/// <summary>The houses, vehicles and staff that a rich boxer collects.</summary>
public sealed class SuperRichContainer : TableContainer
{
    public List<SuperRichData> items = [];
}
