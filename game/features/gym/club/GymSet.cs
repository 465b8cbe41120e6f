namespace Game.Features.Gym.Club;

/// <summary>The machines of one training in their order, each with the place of the stat that it trains. The device remembers several.</summary>
public sealed class GymSet : List<GymPlace>
{
    const string Key = "PREFKEY_SAVED_TRANINGSEQ/{0}";

    public static GymSet Load(int preset)
    {
        var set = new GymSet();
        if (JsonMapper.ToObject<Dictionary<string, Dictionary<string, int>>>(CommonUtil.GetString(KeyOf(preset)) is { Length: > 0 } text ? text : "{}") is { } saved)
            foreach (var (_, place) in saved.OrderBy(entry => int.Parse(entry.Key, CultureInfo.InvariantCulture)))
                set.Add(new(place.GetValueOrDefault("Item1"), place.GetValueOrDefault("Item2")));
        return set;
    }

    public void Save(int preset) => CommonUtil.SetJson(KeyOf(preset), this.Index()
        .ToDictionary(entry => entry.Index.ToString(CultureInfo.InvariantCulture), entry => new Dictionary<string, int> { ["Item1"] = entry.Item.Goods, ["Item2"] = entry.Item.Stat }));

    static string KeyOf(int preset) => string.Format(CultureInfo.InvariantCulture, Key, preset);
}

/// <summary>One machine of a training.</summary>
/// <param name="Stat">Its place among the stats that the machine trains.</param>
public sealed record GymPlace(int Goods, int Stat)
{
    public StatType? Trains => GymTable.Instance.GetTrainingGoodsData(Goods)?.GoodsStats.ElementAtOrDefault(Stat);
}
