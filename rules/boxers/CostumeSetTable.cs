namespace Rules.Boxers;

/// <summary>Clothes that belong together.</summary>
public sealed class CostumeSetData
{
    public int CostumeSetID;
    public byte CostumeSetRairity;
    public byte CostumeSetMaxLevel;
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

    /// <summary>So many pieces of it are worn by somebody.</summary>
    public int CountOf(IEnumerable<int> worn) => CostumeIdList.Intersect(worn).Count();
}

/// <summary>What wearing a set gives, at each of its levels.</summary>
public sealed class CostumeSetOptionData
{
    public int OptionID;
    public GearOptionType TypeID;
    public int TypeParam;
    [Column("ValueLv")] public List<int> OptionValues = [];

    /// <param name="levelIndex">From 1. 0 beyond the last.</param>
    public int GetCostumeOptionValue(int levelIndex) => OptionValues.ElementAtOrDefault(levelIndex - 1);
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

/// <summary>Which costumes belong together, how such a set grows, and what it gives. A costume is in one set at most.</summary>
public sealed class CostumeSetTable : BaseTable<int, CostumeSetData, CostumeSetContainer, CostumeSetTable>
{
    readonly Dictionary<int, int> _itemIdToSetId = [];
    readonly Dictionary<int, CostumeSetOptionData> _options = [];

    /// <summary>What each level takes, by the rarity of the set.</summary>
    readonly Dictionary<byte, SortedDictionary<byte, CostumeSetLevelExpData>> _levels = [];

    /// <summary>The set of a costume; none for one that stands alone.</summary>
    public CostumeSetData? FindSetOf(int costumeItemID) => Get(GetCostumeSetId(costumeItemID));

    /// <summary>-1 for a costume that stands alone.</summary>
    public int GetCostumeSetId(int costumeItemID) => _itemIdToSetId.GetValueOrDefault(costumeItemID, -1);

    /// <summary>-1 for a rarity without levels.</summary>
    public int GetMaxLevel(byte rarity) => _levels.TryGetValue(rarity, out var levels) ? levels.Keys.Last() : -1;

    public bool GetMaxExp(byte rarity, byte level, out int exp)
    {
        var row = LevelOf(rarity, level);
        exp = row?.CostumeSetExp ?? 0;
        return row != null;
    }

    /// <summary>Diamonds for the next level.</summary>
    public bool GetCashLevelUpPrice(byte rarity, byte level, out int price)
    {
        var row = LevelOf(rarity, level);
        price = row?.CashLevelUpPrice ?? 0;
        return row != null;
    }

    /// <summary>How far a set gets with some experience. What is left over at the highest level stays.</summary>
    public bool GetNextLevelExp(CostumeSetData setData, CostumeSetInfo setInfo, int acquireExp, out byte newLevel, out int newExp)
    {
        (newLevel, newExp) = (0, 0);
        var most = GetMaxLevel(setData.CostumeSetRairity);
        if (most < 0)
            return false;

        (newLevel, newExp) = (setInfo.Level, setInfo.Exp);
        if (newLevel >= most)
            return true;

        newExp += acquireExp;
        while (newLevel < most)
        {
            if (!GetMaxExp(setData.CostumeSetRairity, newLevel, out var needed))
                return false;
            if (newExp < needed)
                break;
            (newLevel, newExp) = ((byte)(newLevel + 1), newExp - needed);
        }

        return true;
    }

    /// <summary>What so many pieces of a set give. The last option takes all four.</summary>
    public List<CostumeSetOptionData?> GetOptionList(IReadOnlyList<int> idList, int itemCount) => [.. idList.Take(itemCount).Select(_options.GetValueOrDefault)];

    /// <summary>What a set gives to whoever wears so many of its pieces. A small set is whole with fewer than four.</summary>
    public List<CostumeSetOptionData> GetWorkingOptions(CostumeSetData set, int worn)
    {
        var working = GetOptionList(set.OptionIdList, Math.Min(worn, set.OptionIdList.Length - 1));
        if (worn >= set.CostumeIdList.Count)
            working.Add(_options.GetValueOrDefault(set.FullSetOptionID));
        return [.. working.OfType<CostumeSetOptionData>()];
    }

    /// <summary>The sets of which somebody wears something, with how many pieces.</summary>
    public List<(CostumeSetData Set, int Count)> FindWorn(IReadOnlyCollection<int> worn) =>
        [.. worn.Select(FindSetOf).OfType<CostumeSetData>().Distinct().Select(set => (set, set.CountOf(worn)))];

    /// <summary>What somebody's clothes add to the gold or the experience of a match, in percent.</summary>
    public int BoostOf(IReadOnlyCollection<int> worn, GearOptionType kind, Func<CostumeSetData, int> levelOf) => FindWorn(worn)
        .SelectMany(one => GetWorkingOptions(one.Set, one.Count).Where(option => option.TypeID == kind).Select(option => option.GetCostumeOptionValue(levelOf(one.Set)))).Sum();

    public override void Release()
    {
        base.Release();
        _itemIdToSetId.Clear();
        _options.Clear();
        _levels.Clear();
    }

    protected override bool Build(StringBuilder message, CostumeSetContainer container, bool checkValidity)
    {
        foreach (var row in container.CostumeSetLevelExpDataList)
        {
            var levels = _levels.GetOrAdd(row.CostumeSetRairity);
            if (!levels.TryAdd(row.CostumeSetLevel, row))
                return Fail(message, $"CostumeSetLevelExpData, Rarity:{row.CostumeSetRairity}, Level:{row.CostumeSetLevel}, Exp:{row.CostumeSetExp} was Duplicate !! ");
        }

        foreach (var option in container.CostumeSetOptionDataList)
        {
            option.OptionValues.RemoveAll(value => value <= 0);
            if (option.OptionValues.Count == 0)
                return Fail(message, $"CostumeSetOptionID:{option.OptionID}, ValueLv Count is 0 !!!");
            if (!_options.TryAdd(option.OptionID, option))
                return Fail(message, $"CostumeSetOptionID:{option.OptionID} is Duplicate!");
        }

        foreach (var set in container.CostumeSetDataList)
        {
            if (FaultOf(set) is { } fault)
                return Fail(message, fault);
        }

        return AddRows(message, container.CostumeSetDataList, set => set.CostumeSetID);
    }

    CostumeSetLevelExpData? LevelOf(byte rarity, byte level) => _levels.GetValueOrDefault(rarity)?.GetValueOrDefault(level);

    /// <summary>Files the costumes of a set, and says what is wrong with it.</summary>
    string? FaultOf(CostumeSetData set)
    {
        if (set.CostumeIdList.Count == 0)
            return $"CostumeSetID:{set.CostumeSetID}, CostumeCount is 0 !!!";

        foreach (var costume in set.CostumeIdList)
        {
            if (GameItemTable.Instance.GetItemData(costume) == null)
                return $"CostumeSetID:{set.CostumeSetID} CostumeID:{costume}, cannot find GameItemTable ";
            if (!_itemIdToSetId.TryAdd(costume, set.CostumeSetID))
                return $"CostumeID:{costume} is in two sets";
        }

        return GetMaxLevel(set.CostumeSetRairity) < set.CostumeSetMaxLevel
            ? $"CostumeSetID:{set.CostumeSetID} MaxLevel:{set.CostumeSetMaxLevel} over then RarityMaxLevel:{GetMaxLevel(set.CostumeSetRairity)} "
            : set.OptionIdList.FirstOrDefault(id => id > 0 && !_options.ContainsKey(id)) is > 0 and var missing
            ? $"CostumeSetID:{set.CostumeSetID} OptionID:{missing}, cannot find SetOptionTable " : null;
    }
}
