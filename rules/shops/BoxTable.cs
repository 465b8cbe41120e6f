namespace Rules.Shops;

/// <summary>A box, and what its information shows of the odds.</summary>
public sealed class BoxData
{
    public int BoxID;
    public string BoxName = "";
    public int GroupID;
    public long OpenTime;
    public int RateGroup_1_Min;
    public int RateGroup_1_Max;
    public int RateGroup_2_Min;
    public int RateGroup_2_Max;
    public int RateGroup_3_Min;
    public int RateGroup_3_Max;
    public int RateGroup_4_Min;
    public int RateGroup_4_Max;
    public int RateGroup_5_Min;
    public int RateGroup_5_Max;
    public int RateGroup_6_Min;
    public int RateGroup_6_Max;
    public int RateGroup_7_Min;
    public int RateGroup_7_Max;
    public string Info_TitleLeague = "";
    public string Info_Title_Pcs = "";
    public string Info_A_Value = "";
    public string Info_B_Value = "";
    public string Info_C_Value = "";
    public string Info_D_Value = "";
    public string Info_E_Value = "";
    public string Info_F_Value = "";
    public string Info_G_Value = "";
    public string Info_Img_A = "";
    public string Info_Img_B = "";
    public string Info_Img_C = "";
    public string Info_Img_D = "";
    public string Info_Img_E = "";
    public string Info_Img_F = "";
    public string Info_Img_G = "";
    [Column("Image")] public string BoxImage = "";
    public string BoxTier = "";

    // So many places must be free in the bag.
    public int InventoyCheckValue;
    public string BGM = "";
    public string OpenSequenceName = "";
    public string BoxTooltipDesc = "";
    public string ComponentCount = "";
}

/// <summary>Something that a box may hold, and how likely.</summary>
public sealed class BoxDataGroup
{
    public int GroupID;
    public int RateGroup;
    public int Rate;
    public int Value;
    public int ItemID;
    public string ItemKind = "";
}

/// <summary>What boxes contain.</summary>
public sealed class BoxContainer : TableContainer
{
    [Rows("BoxTable")] public List<BoxData> boxs = [];
    [Rows("BoxDataGroup")] public List<BoxDataGroup> groups = [];
}
