namespace Rules.Items.Records;

/// <summary>One thing that can be won. Those of a package are shared: copy one before changing it.</summary>
public class RewardItem
{
    public RewardItem()
    {
    }

    public RewardItem(string type, int id, int value) => (TYPE, ID, VALUE) = (type, id, value);

    public RewardItem(RewardItem other)
    {
        TYPE = other.TYPE;
        ID = other.ID;
        VALUE = other.VALUE;
        REWARD_KEY = other.REWARD_KEY;
        detail_id = other.detail_id;
        (MainOption_ID, Option1_ID, Option2_ID) = (other.MainOption_ID, other.Option1_ID, other.Option2_ID);
        (Option3_ID, Option4_ID, Option5_ID) = (other.Option3_ID, other.Option4_ID, other.Option5_ID);
        (Option1_LvIdx, Option2_LvIdx, Option3_LvIdx) = (other.Option1_LvIdx, other.Option2_LvIdx, other.Option3_LvIdx);
        (Option4_LvIdx, Option5_LvIdx) = (other.Option4_LvIdx, other.Option5_LvIdx);
    }

    /// <summary>One of <see cref="RewardTypes"/>.</summary>
    [JsonAttrib] public string TYPE { get; set; } = RewardTypes.REWARD_NONE;
    [JsonAttrib] public int ID { get; set; }
    [JsonAttrib] public int VALUE { get; set; }
    [JsonAttrib] public int REWARD_KEY { get; set; }
    [JsonAttrib] public int detail_id { get; set; }

    // Gear comes with its options.
    [JsonAttrib] public long MainOption_ID { get; set; }
    [JsonAttrib] public long Option1_ID { get; set; }
    [JsonAttrib] public long Option2_ID { get; set; }
    [JsonAttrib] public long Option3_ID { get; set; }
    [JsonAttrib] public long Option4_ID { get; set; }
    [JsonAttrib] public long Option5_ID { get; set; }
    [JsonAttrib] public byte Option1_LvIdx { get; set; }
    [JsonAttrib] public byte Option2_LvIdx { get; set; }
    [JsonAttrib] public byte Option3_LvIdx { get; set; }
    [JsonAttrib] public byte Option4_LvIdx { get; set; }
    [JsonAttrib] public byte Option5_LvIdx { get; set; }

    /// <summary>Equal things are one entry with their sum, in the order in which they first come.</summary>
    public static List<RewardItem> SumUp(IEnumerable<RewardItem> rewards) =>
        [.. rewards.GroupBy(reward => (reward.TYPE, reward.ID)).Select(same => new RewardItem(same.Key.TYPE, same.Key.ID, same.Sum(reward => reward.VALUE)))];
}

/// <summary>Something that was won, as the server gave it.</summary>
public sealed class GameItemReward : RewardItem
{
    public GameItemReward()
    {
    }

    public GameItemReward(string type, int id, int value) : base(type, id, value)
    {
    }

    public GameItemReward(GameItemReward other) : base(other) =>
        (InventorySN, PurchaseTime, ExpireTime, OriginalItemId, OriginalItemValue) =
        (other.InventorySN, other.PurchaseTime, other.ExpireTime, other.OriginalItemId, other.OriginalItemValue);

    /// <summary>The serial of the new piece. For bio gear, what was won before the surplus became mileage.</summary>
    [JsonAttrib] public long InventorySN { get; set; }
    [JsonAttrib] public DateTime PurchaseTime { get; set; }
    [JsonAttrib] public DateTime ExpireTime { get; set; }

    /// <summary>What it was before it was turned into something else; 0 when it was not.</summary>
    [JsonAttrib] public int OriginalItemId { get; set; }
    [JsonAttrib] public int OriginalItemValue { get; set; }
}
