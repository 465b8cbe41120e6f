namespace Rules.Clans;

/// <summary>A tab of the garage.</summary>
public sealed class SponsorVehicleSelect
{
    public string String = "";
    [Column("SponsorType")] public ClanSponsorType sponsor_type;
    [Column("Index")] public int index;
}

/// <summary>What a vehicle is earned by.</summary>
public enum eClanVehicleAchvType
{
    /// <summary>A level of its sponsor.</summary>
    ClanLevel,

    /// <summary>Battles or attacks of the clan.</summary>
    ClanWar,
}

/// <summary>A vehicle, what it gives, and how it is earned.</summary>
public sealed class ClanVehicle
{
    [Column("SponsorType")] public ClanSponsorType sponsor_type;
    [Column("Option")] public int option;
    [Column("OptionDesc")] public string optionDesc = "";
    [Column("AchvValue")] public int achvValue;

    /// <summary>What of the clan's battles counts: "Count", "Win" or "OffenseCount".</summary>
    [Column("AchvDetail")] public string Achv_Detail = "";
    [Column("AchvType")] public eClanVehicleAchvType Achv_Type;
    [Column("AchvDesc")] public string Achv_Desc = "";
    [Column("Order")] public int order;
    public string ModelType = "";
    [Column("VehicleModel")] public string Vehicle_Model = "";
    public string Image = "";
    public string Icon = "";
    public string Desc = "";
    public string Name = "";
    public int ID;
    public string SponsorIcon = "";
    [Column("NoBackgroundImage")] public string NoBackGroundImage = "";
}

public sealed class ClanVehicleContainer : TableContainer
{
    [Rows("SponsorVehicleSelect")] public List<SponsorVehicleSelect> SponsorVehicleSelects = [];
    [Rows("ClanVehicle")] public List<ClanVehicle> ClanVehicles = [];
}

/// <summary>The vehicles that a clan collects, and the tabs of its garage.</summary>
public sealed class ClanVehicleTable : BaseTable<int, ClanVehicle, ClanVehicleContainer, ClanVehicleTable>
{
    public Dictionary<int, SponsorVehicleSelect> sponsor_vehicle_select_data { get; } = [];

    public IReadOnlyDictionary<int, ClanVehicle> clan_vehicle_data => Items;

    /// <summary>All of them for <see cref="ClanSponsorType.ALL"/>.</summary>
    public List<ClanVehicle> GetClanVehicleList(ClanSponsorType sponsorType) =>
        [.. Items.Values.Where(row => sponsorType == ClanSponsorType.ALL || row.sponsor_type == sponsorType)];

    public SponsorVehicleSelect? GetSponsorVehicleSelectData(int index) => sponsor_vehicle_select_data.GetValueOrDefault(index);

    public override void Release()
    {
        base.Release();
        sponsor_vehicle_select_data.Clear();
    }

    protected override bool Build(StringBuilder message, ClanVehicleContainer container, bool checkValidity)
    {
        foreach (var row in container.SponsorVehicleSelects)
        {
            if (!sponsor_vehicle_select_data.TryAdd(row.index, row))
                return Fail(message, $"ID : {row.index} is Conflicts!");
        }

        return AddRows(message, container.ClanVehicles, row => row.ID);
    }
}
