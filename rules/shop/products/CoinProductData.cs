using System.Globalization;

namespace Rules.Shop.Products;

/// <summary>
/// Something for the coins of the clan, the knock-out or the master league. Each has a table of its own, in the folder of its feature; all else
/// is the same.
/// </summary>
public abstract class CoinProductData : ShopBaseData
{
    public int Order;
    public string Name = "";
    public string Desc = "";
    public string Icon = "";

    /// <summary>So often to each player, until the shelf is filled anew; 0 for as often as he likes.</summary>
    public int AddSaleCount;
    [Column("StartTime")] public string StartTimeString = "";
    [Column("EndTime")] public string EndTimeString = "";

    protected CoinProductData() => (used, priceType) = (true, RewardTypes.REWARD_ITEM);

    /// <summary>What the buyer gets.</summary>
    public abstract int Package { get; }

    /// <summary>The star points that it takes; 0 for none.</summary>
    public virtual int StarPoints => 0;

    /// <summary>What the buyer can have only once, clothes or a taunt; 0 for everything else.</summary>
    public int Costume => RewardTable.Instance.GetPackageItem(Package) is [{ TYPE: RewardTypes.REWARD_ITEM } reward] && ItemTable.Instance.IsOnce(reward.ID) ? reward.ID : 0;

    /// <summary>It is not on sale yet, or no more. Without dates it always is.</summary>
    public bool IsDateOver(DateTime now) => now < DateOf(StartTimeString, DateTime.MinValue) || now > DateOf(EndTimeString, DateTime.MaxValue);

    protected static int PointsOf(bool isLocked, string points) => isLocked ? int.Parse(points, CultureInfo.InvariantCulture) : 0;
}
