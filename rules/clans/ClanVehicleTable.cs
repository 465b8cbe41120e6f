namespace Rules.Clans;

/// <summary>A tab of the garage.</summary>
public sealed class SponsorVehicleSelect
{
    public string String = "";
    [Column("SponsorType")] public ClanSponsorType sponsor_type;
    [Column("Index")] public int index;
}

/// <summary>A vehicle, what it gives, and how it is earned.</summary>
public sealed class ClanVehicle
{
    [Column("SponsorType")] public ClanSponsorType sponsor_type;
    [Column("Option")] public int option;
    [Column("OptionDesc")] public string optionDesc = "";
    [Column("AchvValue")] public int achvValue;
    [Column("AchvDetail")] public string Achv_Detail = "";
    [Column("AchvType")] public string Achv_Type = "";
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

/// <summary>The vehicles of a clan.</summary>
public sealed class ClanVehicleContainer : TableContainer
{
    [Rows("SponsorVehicleSelect")] public List<SponsorVehicleSelect> SponsorVehicleSelects = [];
    [Rows("ClanVehicle")] public List<ClanVehicle> ClanVehicles = [];
}
