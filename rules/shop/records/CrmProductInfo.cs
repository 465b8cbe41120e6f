namespace Rules.Shop.Records;

/// <summary>An offer as the server sends it at a login, in place of the one that the game has.</summary>
public sealed class CrmProductInfo
{
    public CrmProductInfo()
    {
    }

    /// <summary>As it stands in the table.</summary>
    public CrmProductInfo(CRMProductData row)
    {
        (ProductID, GroupCRMID, InAppID, OrderNo, CRMTypeTier, CRMType, CRMGroup) = (row.productID, row.GroupCRMID, row.InAppID, row.orderNo, row.CRMTypeTier, $"{row.CRMType}", row.CRMGroup);
        (Alarm, CRMCountDown, RollUpImage, Icon, Image, Name, CRMDesc, Notice) = (row.Alarm, row.CRMCountDown, row.Rollupimage, row.Icon, row.Image, row.Name, row.CRMDesc, row.Notice);
        (ValueLabel, PackageID, SaleTime, SaleMonth, SaleDay, AddSaleCount) = (row.ValueLabel, string.Join(',', row.packageidlist), row.SaleTime, row.SaleMonth, row.SaleDay, row.AddSaleCount);
        (StartTimestring, EndTimestring, ShopOrderType, DiscountItem, DiscountRate) = (row.StartTimestring, row.EndTimestring, $"{row.ShopOrderType}", row.DiscountItem, row.DiscountRate);
        (ProductName, FeedbackType, InfoType, CRMSubDesc, InfoCatalogID, ioscheck) = (row.ProductName, $"{row.FeedbackType}", $"{row.InfoType}", row.CRMSubDesc, row.InfoCatalogID, row.ioscheck);
    }

    [JsonAttrib] public int ProductID { get; set; }
    [JsonAttrib] public int GroupCRMID { get; set; }
    [JsonAttrib] public string InAppID { get; set; } = "";
    [JsonAttrib] public int OrderNo { get; set; }
    [JsonAttrib] public int CRMTypeTier { get; set; }

    /// <summary>A <see cref="CRMCategory"/>.</summary>
    [JsonAttrib] public string CRMType { get; set; } = "";
    [JsonAttrib] public int CRMGroup { get; set; }
    [JsonAttrib] public bool Alarm { get; set; }
    [JsonAttrib] public int CRMCountDown { get; set; }
    [JsonAttrib] public string RollUpImage { get; set; } = "";
    [JsonAttrib] public string Icon { get; set; } = "";
    [JsonAttrib] public string Image { get; set; } = "";
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string CRMDesc { get; set; } = "";
    [JsonAttrib] public string Notice { get; set; } = "";
    [JsonAttrib] public string ValueLabel { get; set; } = "";

    /// <summary>One or several, with commas between them.</summary>
    [JsonAttrib] public string PackageID { get; set; } = "";
    [JsonAttrib] public int SaleTime { get; set; }
    [JsonAttrib] public int SaleMonth { get; set; }
    [JsonAttrib] public int SaleDay { get; set; }
    [JsonAttrib] public int AddSaleCount { get; set; }
    [JsonAttrib(Name = "StartTime")] public string StartTimestring { get; set; } = "";
    [JsonAttrib(Name = "EndTime")] public string EndTimestring { get; set; } = "";

    /// <summary>A <see cref="ShopCrmOrderType"/>.</summary>
    [JsonAttrib] public string ShopOrderType { get; set; } = "";
    [JsonAttrib] public bool DiscountItem { get; set; }
    [JsonAttrib] public int DiscountRate { get; set; }
    [JsonAttrib] public string ProductName { get; set; } = "";
    [JsonAttrib] public string FeedbackType { get; set; } = "";
    [JsonAttrib] public string InfoType { get; set; } = "";
    [JsonAttrib] public string CRMSubDesc { get; set; } = "";
    [JsonAttrib] public int InfoCatalogID { get; set; }
    [JsonAttrib] public bool ioscheck { get; set; }
}

/// <summary>A group of offers, the same way.</summary>
public sealed class GroupCrmInfo
{
    [JsonAttrib] public int ProductID { get; set; }

    /// <summary>Its offers in their order, with commas between them.</summary>
    [JsonAttrib] public string GroupProductID { get; set; } = "";
    [JsonAttrib] public OpenConditionType OpenCondition { get; set; }
    [JsonAttrib] public string CRMGroupImage { get; set; } = "";
    [JsonAttrib] public string CRMGroupName { get; set; } = "";
    [JsonAttrib] public string CRMGroupDesc { get; set; } = "";
    [JsonAttrib] public string CRMGroupNotice { get; set; } = "";
}
