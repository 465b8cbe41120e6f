namespace Rules.Clans;

/// <summary>What a clan has earned for the boxers of its members: by levels of its sponsors, and by its vehicles.</summary>
public static class ClanPerks
{
    /// <summary>What a clan's battles are counted by, as vehicles ask for them.</summary>
    public const string Count = "Count", Win = "Win", OffenseCount = "OffenseCount";

    /// <summary>How far a clan is on the way to a vehicle.</summary>
    public static int ProgressOf(ClanVehicle vehicle, ClanSponsorInfo? sponsors, ClanInfo? clan) =>
        vehicle.Achv_Type == eClanVehicleAchvType.ClanLevel ? sponsors?[vehicle.sponsor_type].Level ?? 0 : ResultOf(vehicle.Achv_Detail, clan);

    /// <summary>0 for anything else that is asked for.</summary>
    public static int ResultOf(string? detail, ClanInfo? clan) => detail switch
    {
        Count => clan?.clanmatch_total_count ?? 0,
        Win => clan?.clanmatch_total_win_count ?? 0,
        OffenseCount => clan?.clanmatch_member_attack_count ?? 0,
        _ => 0,
    };

    public static List<ClanVehicle> VehiclesOf(ClanSponsorInfo? sponsors, ClanInfo? clan) =>
        [.. ClanVehicleTable.Items.Values.Where(vehicle => ProgressOf(vehicle, sponsors, clan) >= vehicle.achvValue)];

    /// <summary>Numbers of <see cref="ClanOptionTable"/>, each once: first those of vehicles, then of each sponsor.</summary>
    public static List<int> OptionsOf(ClanSponsorInfo? sponsors, ClanInfo? clan) =>
    [
        .. VehiclesOf(sponsors, clan).Select(vehicle => vehicle.option)
            .Concat(ClanGrowth.Sponsors.SelectMany(sponsor => ClanLevelTable.Instance.GetClanLevelDataList((int)sponsor).Take(sponsors?[sponsor].Level ?? 0)).Select(row => row.Option))
            .Where(option => option != 0).Distinct(),
    ];
}
