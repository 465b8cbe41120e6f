namespace Rules.Shop.Offers;

/// <summary>What earns a player an offer.</summary>
public enum CRMConditionCategory
{
    Trophy,
    Defeat,
    NotConnected,
    None,
    TutorialEnd,
    AchievementComplete,
    BuyProduct,
    ResetTutorialEnd,
    Division_MaxRairty,
    ArcadeDefeat,
    PurchaseSpecificCRM,
    GearPotentialCollect,
    DivisionSeasonWin,
    RivalRank,
    KnockOutWeeklyScore,
    BossBattleClear,
    GloveUpgrade,
    ArmorUpgrade,
    SubStoryStageClear,
    TargetGearLevelAchievement,
    TargetBioGearLevelAchievement,
    KnockOutHighScore,
    ClanWarPlay,
    RivalGradeUp,
    OptionChange,
    OptionChangeMaxValue,
    IntensiveTraining,
    PartnerTraining,
    TargetMember,
    LeagueUpMatchSuccess,
}

/// <summary>When a player gets an offer.</summary>
public sealed class CRMConditionData
{
    /// <summary>No last day.</summary>
    const int Forever = 99999;

    [JsonAttrib(Name = "PackageID")] public int ProductID;
    [JsonAttrib] public string InAppID = "";
    public CRMConditionCategory ConditionType;
    [JsonAttrib] public string Desc = "";

    // A highest value of 0 asks for the lowest one exactly.
    [JsonAttrib] public int MinValue;
    [JsonAttrib] public int MaxValue;
    [JsonAttrib] public int ResetTime;
    [JsonAttrib] public int MinTier;
    [JsonAttrib] public int MaxTier;
    [JsonAttrib] public int MinPay;

    // These don't travel.
    public int MaxPay = int.MaxValue;
    public int SubValue;

    /// <summary>The name travels.</summary>
    [JsonAttrib(Name = "ConditionType")]
    public string ConditionTypestring
    {
        get => $"{ConditionType}";
        set => ConditionType = Enum.Parse<CRMConditionCategory>(value);
    }

    /// <summary>Everybody gets it anew when its time is over.</summary>
    public bool ComesAgain => ConditionType == CRMConditionCategory.None && MaxValue >= Forever;
}

/// <summary>Who gets a personal offer, and when.</summary>
public sealed class CRMConditionContainer : TableContainer
{
    [Rows("CRMCondition")] public List<CRMConditionData> items = [];
}

/// <summary>When a player gets an offer, by what earns it.</summary>
public sealed class CRMConditionTable : BaseTable<int, CRMConditionData, CRMConditionContainer, CRMConditionTable>
{
    /// <summary>Where the answer to a login has the corrections.</summary>
    public const string INTENT_KEY_UPDATE_LIST = "WEB_CRM_CONDITION_LIST";

    /// <summary>An offer can be earned in several ways.</summary>
    static readonly Dictionary<CRMConditionCategory, List<CRMConditionData>> crmConditionTabTable = [];

    /// <summary>What does not travel stays as it was.</summary>
    public void UpdateTable(List<CRMConditionData>? dataList)
    {
        foreach (var row in dataList ?? [])
        {
            if (Get(row.ProductID) is { } known)
                (row.MaxPay, row.SubValue) = (known.MaxPay, known.SubValue);
            Put(row.ProductID, row);
        }
    }

    /// <summary>Takes the place of what the offer had; none leaves it without.</summary>
    internal void Put(int productId, CRMConditionData? row)
    {
        if (Get(productId) is { } known)
            _ = crmConditionTabTable[known.ConditionType].Remove(known);
        if (row != null)
            Add(row);
        else
            Items.Remove(productId);
    }

    /// <summary>Offers that fit a player.</summary>
    /// <param name="value">0 takes all of the category that fit otherwise, except those for players who stayed away.</param>
    /// <param name="price">What the player has paid so far.</param>
    /// <param name="subset">The second value must be the same, not just enough.</param>
    public List<CRMConditionData> GetCRMConditionData(CRMConditionCategory cate, int tier, long value, int price, int subvalue, bool subset) =>
    [
        .. crmConditionTabTable.GetValueOrDefault(cate, []).Where(row => tier >= row.MinTier && tier <= row.MaxTier && price >= row.MinPay && price < row.MaxPay && value switch
        {
            0 => cate != CRMConditionCategory.NotConnected,
            _ when row.MaxValue != 0 => value >= row.MinValue && value <= row.MaxValue,
            _ => value == row.MinValue && (subvalue == 0 || (subset ? row.SubValue == subvalue : row.SubValue <= subvalue)),
        }),
    ];

    public override void Release()
    {
        base.Release();
        crmConditionTabTable.Clear();
    }

    protected override bool Build(StringBuilder message, CRMConditionContainer container, bool checkValidity)
    {
        container.items.ForEach(Add);
        return Succeed(message, Items.Count);
    }

    static void Add(CRMConditionData row)
    {
        Items[row.ProductID] = row;
        crmConditionTabTable.GetOrAdd(row.ConditionType).Add(row);
    }
}
