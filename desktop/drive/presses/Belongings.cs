using System.Globalization;

namespace Desktop;

/// <summary>What the account owns at a moment: money of all kinds, star points, items, and each piece of gear.</summary>
sealed class Belongings
{
    const string StarPoints = "star points";

    /// <summary>Time alone brings these.</summary>
    static readonly HashSet<AssetType> _growing = [AssetType.EnergyDrink, AssetType.GymPoint];

    /// <summary>Items that count as money, under their other name.</summary>
    static readonly HashSet<AssetType> _alsoItems =
        [AssetType.Invalid, AssetType.Wheel, AssetType.LookChange, AssetType.OCoin, AssetType.GiftReceipt, AssetType.KCoin, AssetType.ClanCoin, AssetType.OSTicket, AssetType.OVTicket,
         AssetType.MasterCoin, AssetType.RivalLeagueTicket, AssetType.BioGearMileage, AssetType.SkillTimeTicket];

    readonly Dictionary<string, long> _amounts = [];
    readonly Dictionary<long, string> _gear = [];

    /// <summary>Whoever takes gold from him leaves him in peace until then.</summary>
    readonly DateTime? _rest = AccountDataManager.ConfigData?.goldProtectTime;

    public Belongings()
    {
        if (AccountDataManager.WealthData is not { } wealth || AccountDataManager.UserData is not { } player)
            return;

        foreach (var type in Enum.GetValues<AssetType>().Where(type => !_alsoItems.Contains(type)))
            _amounts[$"{type}"] = wealth.GetWealthAmount(type);
        _amounts[StarPoints] = player.LeaderScore;
        foreach (var category in Enum.GetValues<GameItemCategory>().Where(category => category != GameItemCategory.GEAR))
            foreach (var item in (QuorinsInventory.GetItems(category) ?? []).OfType<InventoryItem>())
                _amounts[NameOf(item.id)] = _amounts.GetValueOrDefault(NameOf(item.id)) + Math.Max(1, item.ItemValue);
        foreach (var gear in QuorinsInventory.GetOwnedGearAll())
            _gear[gear.sn] = string.Create(CultureInfo.InvariantCulture, $"{NameOf(gear.id)} level {gear.level}");
    }

    long Gold => _amounts.GetValueOrDefault($"{AssetType.Money}");
    long Diamonds => _amounts.GetValueOrDefault($"{AssetType.Cash}");

    /// <summary>"Money -300, Chip Box +1, lost Red Pair level 3"; empty when nothing came or went.</summary>
    public string Since(Belongings before)
    {
        if (!IsLater(before))
            return "";

        var amounts = _amounts.Keys.Union(before._amounts.Keys).Select(name => (name, more: MoreOf(name, before)))
            .Where(change => change.more < 0 || change.more > 0 && !_growing.Any(type => $"{type}" == change.name))
            .Select(change => string.Create(CultureInfo.InvariantCulture, $"{change.name} {change.more:+#;-#}"));
        var lost = before._gear.Where(gear => !_gear.ContainsKey(gear.Key)).Select(gear => $"lost {gear.Value}");
        var won = _gear.Where(gear => !before._gear.ContainsKey(gear.Key)).Select(gear => $"got {gear.Value}");
        var grown = _gear.Where(gear => before._gear.TryGetValue(gear.Key, out var old) && old != gear.Value).Select(gear => $"{before._gear[gear.Key]} is now {gear.Value}");
        return string.Join(", ", amounts.Concat(lost).Concat(won).Concat(grown));
    }

    /// <summary>What went; below zero is what came.</summary>
    public (long Gold, long Diamonds) SpentSince(Belongings before) => IsLater(before) ? (before.Gold - Gold, before.Diamonds - Diamonds) : default;

    /// <summary>
    /// Whether he gave something, and got nothing that his purse tells, as gold for diamonds or energy for a drink. Star points go in the ring, and some gold to visitors.
    /// </summary>
    public bool HasPaidSince(Belongings before) => IsLater(before) && _rest == before._rest && !Enum.GetNames<AssetType>().Any(money => MoreOf(money, before) > 0)
        && (before._amounts.Keys.Any(owned => owned != StarPoints && MoreOf(owned, before) < 0) || before._gear.Keys.Except(_gear.Keys).Any());

    /// <summary>Before a login, also one after a change of language, nobody owns anything: nothing went, and nothing was won by it.</summary>
    bool IsLater(Belongings before) => _amounts.Count > 0 && before._amounts.Count > 0;

    long MoreOf(string name, Belongings before) => _amounts.GetValueOrDefault(name) - before._amounts.GetValueOrDefault(name);

    static string NameOf(int item) => GameItemTable.Instance.GetItemData(item) is { } row && StringTable.Instance.TryGetItem(row.nameID, out var name) ? $"{name} ({item})" : $"item {item}";
}
