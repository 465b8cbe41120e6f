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
        ProductID = row.productID;
        GroupCRMID = row.GroupCRMID;
        InAppID = row.InAppID;
        OrderNo = row.orderNo;
        CRMTypeTier = row.CRMTypeTier;
        CRMType = $"{row.CRMType}";
        CRMGroup = row.CRMGroup;
        Alarm = row.Alarm;
        CRMCountDown = row.CRMCountDown;
        RollUpImage = row.Rollupimage;
        Icon = row.Icon;
        Image = row.Image;
        Name = row.Name;
        CRMDesc = row.CRMDesc;
        Notice = row.Notice;
        ValueLabel = row.ValueLabel;
        PackageID = string.Join(',', row.packageidlist);
        SaleTime = row.SaleTime;
        SaleMonth = row.SaleMonth;
        SaleDay = row.SaleDay;
        AddSaleCount = row.AddSaleCount;
        StartTimestring = row.StartTimestring;
        EndTimestring = row.EndTimestring;
        ShopOrderType = $"{row.ShopOrderType}";
        DiscountItem = row.DiscountItem;
        DiscountRate = row.DiscountRate;
        ProductName = row.ProductName;
        FeedbackType = $"{row.FeedbackType}";
        InfoType = $"{row.InfoType}";
        CRMSubDesc = row.CRMSubDesc;
        InfoCatalogID = row.InfoCatalogID;
        ioscheck = row.ioscheck;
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
