namespace Rules.Shop.Records;

/// <summary>An offer as the server corrects it at a login: what it is this time, and what is in it.</summary>
public sealed class CrmProductInfo
{
    [JsonAttrib] public int ProductID { get; set; }
    [JsonAttrib] public string Image { get; set; } = "";
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string CRMDesc { get; set; } = "";

    /// <summary>One or several, with commas between them.</summary>
    [JsonAttrib] public string PackageID { get; set; } = "";
}
