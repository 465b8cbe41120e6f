using System.Globalization;
using Engine;
using Microsoft.Data.Sqlite;

namespace Desktop;

/// <summary>Compares what the player sees of his account with what the server of this program has written down.</summary>
static class Books
{
    static string File => Path.Combine(Device.userFolder, "server", "accounts.db");

    /// <summary>None where all is as it should be, nobody is logged in, or the server is elsewhere.</summary>
    public static IReadOnlyList<string> Differences()
    {
        if (GameService.memberIdx == 0 || AccountDataManager.UserData is not { } player || AccountDataManager.WealthData is not { } wealth || !System.IO.File.Exists(File)
            || Read<ProfileData>(nameof(ProfileData)) is not { } profile)
            return [];

        var (purse, bag) = (Read<PlayerWealth>(nameof(PlayerWealth)) ?? new(), Read<Server.Bag>(nameof(Server.Bag)) ?? new());
        List<(string What, string Shown, string Kept)> all =
        [
            ("gold", Text(wealth.money), Text(profile.Gold)), ("diamonds", Text(wealth.totalCash), Text(profile.Cash + profile.BonusCash)),
            ("star points", Text(player.LeaderScore), Text(profile.Score)), ("the level", Text(player.Level), Text(profile.Level)),
            ("points of friends", Text(wealth.friendPoint), Text(profile.FriendPoint)), ("coins", Text(wealth.SCoin), Text(purse.SCoin)),
            ("tickets for bosses", Text(wealth.BossBattleTicket), Text(purse.boss_battle_ticket)),
        ];

        var shown = Enum.GetValues<GameItemCategory>().Where(category => category != GameItemCategory.GEAR)
            .SelectMany(category => QuorinsInventory.GetItems(category) ?? []).OfType<InventoryItem>().ToLookup(item => item.id);
        var kept = bag.Items.ToLookup(item => item.id);
        all.AddRange(shown.Concat(kept).Select(items => items.Key).Distinct()
            .Select(id => ($"item {id}", Text(shown[id].Sum(item => item.ItemValue)), Text(kept[id].Sum(item => item.ItemValue)))));

        var worn = QuorinsInventory.GetOwnedGearAll().ToDictionary(gear => gear.sn, JsonMapper.ToJson);
        var held = bag.Gear.ToDictionary(gear => gear.sn, JsonMapper.ToJson);
        all.AddRange(worn.Keys.Union(held.Keys).Select(sn => ($"gear {sn}", worn.GetValueOrDefault(sn, "none"), held.GetValueOrDefault(sn, "none"))));
        return [.. all.Where(one => one.Shown != one.Kept).Select(one => $"{one.What}: the player sees {one.Shown}, and has {one.Kept}")];
    }

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    static T? Read<T>(string name) where T : class
    {
        using var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = File, Pooling = false, Mode = SqliteOpenMode.ReadOnly }.ConnectionString);
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = "select data from records where member = $member and name = $name";
        command.Parameters.AddWithValue("$member", GameService.memberIdx);
        command.Parameters.AddWithValue("$name", name);
        return command.ExecuteScalar() is string text ? JsonMapper.ToObject<T>(text) : null;
    }
}
