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

    public List<int> CostumeIdList => [.. new[] { CostumeID1, CostumeID2, CostumeID3, CostumeID4 }.Where(id => id > 0)];

    /// <summary>The last one counts only for the whole set.</summary>
    public int[] OptionIdList => [OptionID1, OptionID2, OptionID3, FullSetOptionID];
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

/// <summary>Which costumes belong together. A costume is in one set at most.</summary>
public sealed class CostumeSetTable : BaseTable<int, CostumeSetData, CostumeSetContainer, CostumeSetTable>
{
    readonly Dictionary<int, CostumeSetData> _sets = [];

    /// <summary>The set of a costume; none for one that stands alone.</summary>
    public CostumeSetData? FindSetOf(int costumeItemID) => _sets.GetValueOrDefault(costumeItemID);

    public override void Release()
    {
        base.Release();
        _sets.Clear();
    }

    protected override bool Build(StringBuilder message, CostumeSetContainer container, bool checkValidity)
    {
        foreach (var set in container.CostumeSetDataList)
        {
            if (set.CostumeIdList.Count == 0)
                return Fail(message, $"CostumeSetID:{set.CostumeSetID}, CostumeCount is 0 !!!");
            if (set.OptionIdList.FirstOrDefault(id => id > 0 && !container.CostumeSetOptionDataList.Exists(option => option.OptionID == id)) is > 0 and var missing)
                return Fail(message, $"CostumeSetID:{set.CostumeSetID} OptionID:{missing}, cannot find SetOptionTable ");

            foreach (var costume in set.CostumeIdList)
            {
                if (GameItemTable.Instance.GetItemData(costume) == null)
                    return Fail(message, $"CostumeSetID:{set.CostumeSetID} CostumeID:{costume}, cannot find GameItemTable ");
                if (!_sets.TryAdd(costume, set))
                    return Fail(message, $"CostumeID:{costume} is in two sets");
            }
        }

        return AddRows(message, container.CostumeSetDataList, set => set.CostumeSetID);
    }
}
