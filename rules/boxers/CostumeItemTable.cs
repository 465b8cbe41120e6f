namespace Rules.Boxers;

/// <summary>A piece of clothing, a hair-style, a face, or a gesture.</summary>
public sealed class CostumeItemData : GameItemData
{
    [Column("Rarity")] public int rarity;

    /// <summary>The option that the piece grants in a match.</summary>
    [Column("OptionID")] public int optionID;

    /// <summary>Pieces of one number form a set; 0 or less for none.</summary>
    [Column("SetType")] public int setType;
    [Column("DependencyID")] public int dependencyID;
    [Column("Parts")] public string partsName = "";
    [Column("Type")] public CostumeType costumeType;

    /// <summary>The achievement that unlocks the piece; 0 for none.</summary>
    [Column("Achievement")] public int achievementID;
    public bool IsActive;
    [Column("HowToAcquireStringID")] public string HowtoAcquireStringID = "";

    /// <summary>What the piece covers.</summary>
    public IntrudePart IntrudeParts => (IntrudePart)intrudeParts;
    [Column("IntrudeParts")] public int intrudeParts;
    public int RefundValue;

    // The costume collection. Division 0 does not count in it.
    public int CollectionPoint;
    public int CollectionDivisionID;
    public int CollectionOrder;

    /// <summary>The offer that sells the piece; 0 or less for none.</summary>
    public int PurchasedCRMID;

    public override GameItemCategory category => GameItemCategory.COSTUME;

    /// <summary>The covered parts as kinds of costume.</summary>
    public List<CostumeType> IntrudePartArray =>
    [
        .. from part in Enum.GetValues<IntrudePart>()
           where part != IntrudePart.None && IntrudeParts.HasFlag(part)
           select Enum.Parse<CostumeType>($"{part}"),
    ];

    public override string GetPartsName() => partsName;

    public override void CompilePartsName(string[] partsNames)
    {
        if ((int)costumeType < partsNames.Length)
            partsNames[(int)costumeType] = partsName;
    }
}

/// <summary>One effect of costumes.</summary>
public sealed class CostumeOptionElem
{
    public int OptionID;
    public CostumeItemOption TypeID;
    public int ValueParam;
}

/// <summary>A bundle of effects, which a costume names.</summary>
public sealed class CostumeOptionData
{
    public int OptionID;

    /// <summary>Numbers of effects with commas between them.</summary>
    public string Values = "";
}

[Root("CostumeTable")]
public sealed class CostumeItemContainer : TableContainer
{
    [Rows("CostumeOptionElement", "Data")] public List<CostumeOptionElem> OptionElemList = [];
    [Rows("CostumeOption", "Data")] public List<CostumeOptionData> OptionList = [];
    [Rows("Costumes", "Costume")] public List<CostumeItemData> items = [];
}

/// <summary>All costumes.</summary>
public sealed class CostumeItemTable : BaseTable<int, CostumeItemData, CostumeItemContainer, CostumeItemTable>
{
    readonly Dictionary<int, List<CostumeOptionElem>> _optionDataInfo = [];
    readonly Random _random = new(7979);

    ILookup<int, CostumeItemData> unlockTable = Enumerable.Empty<CostumeItemData>().ToLookup(row => row.achievementID);
    ILookup<int, CostumeItemData> _setItemInfo = Enumerable.Empty<CostumeItemData>().ToLookup(row => row.setType);
    ILookup<CostumeType, int> activeItemsByTypes = Enumerable.Empty<int>().ToLookup(_ => CostumeType.All);

    /// <summary>The costumes on offer, by kind.</summary>
    public ILookup<CostumeType, int> ACTIVEITEMS_BY_TYPES => activeItemsByTypes;

    /// <summary>The effects of an option; none for an unknown one.</summary>
    public List<CostumeOptionElem>? GetCostumeOptionElemList(int id) => _optionDataInfo.GetValueOrDefault(id);

    public List<CostumeItemData> findAllSetItem(int setTypeID) => [.. _setItemInfo[setTypeID]];

    /// <summary>What an achievement unlocks.</summary>
    public List<CostumeItemData> GetUnlockItems(int achievementId) => [.. unlockTable[achievementId]];

    /// <summary>The costumes that the collection counts.</summary>
    public IEnumerable<CostumeItemData> GetTotalCostumeItems() => Items.Values.Where(row => row.CollectionDivisionID != 0);

    public CostumeType GetCostumeType(int collectionDivisionID) =>
        GetTotalCostumeItems().FirstOrDefault(row => row.CollectionDivisionID == collectionDivisionID)?.costumeType ?? CostumeType.All;

    /// <summary>What an offer sells.</summary>
    public List<CostumeItemData> GetCostumeItemDataList(int productID) => [.. Items.Values.Where(row => row.PurchasedCRMID == productID)];

    /// <summary>Any costume on offer of a kind.</summary>
    public CostumeItemData? GetRandomItem(int type) =>
        activeItemsByTypes[(CostumeType)type].ToList() is { Count: > 0 } ids ? Get(ids[_random.Next(ids.Count)]) : null;

    /// <summary>Rare ones first.</summary>
    public int CostumeSort(int itemId1, int itemId2) =>
        Get(itemId1) is { } first && Get(itemId2) is { } second ? second.rarity.CompareTo(first.rarity) : 0;

    /// <summary>Whether the item is the face of a boxer, who comes along with it.</summary>
    public bool IsFaceItem(int itemID) => CharacterTable.Instance.GetBodyDatas().Any(body => body.FaceID == itemID);

    public override void Release()
    {
        base.Release();
        _optionDataInfo.Clear();
        IndexRows();
    }

    protected override bool Build(StringBuilder message, CostumeItemContainer container, bool checkValidity)
    {
        if (!AddRows(message, container.items, row => row.itemID))
            return false;

        IndexRows();
        foreach (var option in container.OptionList)
        {
            var effects = option.Values.Split(',', StringSplitOptions.RemoveEmptyEntries)
                .Select(id => int.Parse(id, CultureInfo.InvariantCulture))
                .Select(id => container.OptionElemList.Find(effect => effect.OptionID == id))
                .OfType<CostumeOptionElem>();
            if (!_optionDataInfo.TryAdd(option.OptionID, [.. effects]))
                return Fail(message, $"Duplicate CostumeOptionData ID : {option.OptionID}");
        }

        return true;
    }

    void IndexRows()
    {
        unlockTable = Items.Values.Where(row => row.achievementID > 0).ToLookup(row => row.achievementID);
        _setItemInfo = Items.Values.Where(row => row.setType > 0).ToLookup(row => row.setType);
        activeItemsByTypes = Items.Values.Where(row => row.IsActive).ToLookup(row => row.costumeType, row => row.itemID);
    }
}
