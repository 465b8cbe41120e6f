namespace Rules.Boxers;

/// <summary>A piece of clothing, a hair-style, a face, or a gesture.</summary>
public sealed class CostumeItemData : GameItemData
{
    [Column("Rarity")] public int rarity;

    /// <summary>The option that the piece grants in a match.</summary>
    [Column("OptionID")] public int optionID;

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

    // The costume collection. Division 0 does not count in it.
    public int CollectionPoint;
    public int CollectionDivisionID;
    public int CollectionOrder;

    /// <summary>The offer that sells the piece; 0 or less for none.</summary>
    public int PurchasedCRMID;

    /// <summary>Days after which it goes back; 0 for what one keeps.</summary>
    public int LentDays;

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

public sealed class CostumeItemTable : BaseTable<int, CostumeItemData, CostumeItemContainer, CostumeItemTable>
{
    readonly Dictionary<int, List<CostumeOptionElem>> _optionDataInfo = [];

    ILookup<int, CostumeItemData> unlockTable = Enumerable.Empty<CostumeItemData>().ToLookup(row => row.achievementID);
    ILookup<CostumeType, int> activeItemsByTypes = Enumerable.Empty<int>().ToLookup(_ => CostumeType.All);

    /// <summary>The costumes on offer, by kind.</summary>
    public ILookup<CostumeType, int> ACTIVEITEMS_BY_TYPES => activeItemsByTypes;

    /// <summary>The effects of an option; none for an unknown one.</summary>
    public List<CostumeOptionElem>? GetCostumeOptionElemList(int id) => _optionDataInfo.GetValueOrDefault(id);

    /// <summary>What an achievement unlocks.</summary>
    public List<CostumeItemData> GetUnlockItems(int achievementId) => [.. unlockTable[achievementId]];

    public override void Release()
    {
        base.Release();
        _optionDataInfo.Clear();
        IndexRows();
    }

    protected override bool Build(StringBuilder message, CostumeItemContainer container, bool checkValidity)
    {
        // Whatever has no text of its own is described by its kind.
        foreach (var row in container.items.Where(row => row.descID.Length == 0))
            row.descID = $"Costume_Desc_{row.costumeType}";

        if (!AddRows(message, container.items, row => row.itemID))
            return false;

        IndexRows();
        foreach (var option in container.OptionList)
        {
            var effects = XmlUtil.Numbers(option.Values)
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
        activeItemsByTypes = Items.Values.Where(row => row.IsActive).ToLookup(row => row.costumeType, row => row.itemID);
    }
}
