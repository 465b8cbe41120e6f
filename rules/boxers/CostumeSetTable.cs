namespace Rules.Boxers;

/// <summary>Clothes that belong together.</summary>
public sealed class CostumeSetData
{
    public int CostumeSetID;
    public byte CostumeSetRairity;
    public byte CostumeSetMaxLevel;
    public int CostumeSetOrder;
    public string CostumeSetNameStringID = "";
    public int CostumeID1;
    public int CostumeID2;
    public int CostumeID3;
    public int CostumeID4;
    public int OptionID1;
    public int OptionID2;
    public int OptionID3;
    [Column("OptionID4")] public int FullSetOptionID;
}

/// <summary>What wearing a set gives, at each of its levels.</summary>
public sealed class CostumeSetOptionData
{
    public int OptionID;
    public GearOptionType TypeID;
    public int TypeParam;
    [Column("ValueLv")] public List<int> OptionValues = [];
}

/// <summary>What the next level of a set takes.</summary>
public sealed class CostumeSetLevelExpData
{
    public byte CostumeSetRairity;
    public byte CostumeSetLevel;
    public int CostumeSetExp;
    public int CashLevelUpPrice;
}

/// <summary>Costumes that belong together.</summary>
public sealed class CostumeSetContainer : TableContainer
{
    [Rows("CostumeSetData")] public List<CostumeSetData> CostumeSetDataList = [];
    [Rows("CostumeSetOptionData")] public List<CostumeSetOptionData> CostumeSetOptionDataList = [];
    [Rows("CostumeSetLevelExpData")] public List<CostumeSetLevelExpData> CostumeSetLevelExpDataList = [];
}
