namespace Game.Features.Gym.Club;

/// <summary>The machines of one training in their order, each with the place of the stat that it trains.</summary>
public sealed class GymSet : List<GymPlace>
{
    /// <summary>Of the player's own rows, by their numbers.</summary>
    const string PREFKEY_SAVED_TRANINGSEQ = "PREFKEY_SAVED_TRANINGSEQ/{0}";

    /// <summary>A row as the device keeps it: the machines by their places, of which some may be free.</summary>
    public static SortedDictionary<int, GymPlace> Load(int preset)
    {
        var places = new SortedDictionary<int, GymPlace>();
        if (JsonMapper.ToObject<Dictionary<string, Dictionary<string, int>>>(CommonUtil.GetString(KeyOf(preset)) is { Length: > 0 } text ? text : "{}") is { } saved)
            foreach (var (place, machine) in saved)
                places[int.Parse(place, CultureInfo.InvariantCulture)] = new(machine.GetValueOrDefault("Item1"), machine.GetValueOrDefault("Item2"));
        return places;
    }

    public static void Save(int preset, IEnumerable<(int Place, GymPlace Machine)> machines) => CommonUtil.SetJson(KeyOf(preset), machines
        .ToDictionary(entry => entry.Place.ToString(CultureInfo.InvariantCulture), entry => new Dictionary<string, int> { ["Item1"] = entry.Machine.Goods, ["Item2"] = entry.Machine.Stat }));

    static string KeyOf(int preset) => string.Format(CultureInfo.InvariantCulture, PREFKEY_SAVED_TRANINGSEQ, preset);
}

/// <summary>One machine of a training.</summary>
/// <param name="Stat">Its place among the stats that the machine trains.</param>
public sealed record GymPlace(int Goods, int Stat)
{
    public StatType? Trains => GymTable.Instance.GetTrainingGoodsData(Goods)?.GoodsStats.ElementAtOrDefault(Stat);
}
