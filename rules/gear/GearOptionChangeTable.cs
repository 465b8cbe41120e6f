/*
 * Prices the changes made to gear options, works out the points they earn, and lists what gear
 * leaves behind when it is taken apart. Build sorts the cost rows into one static list for each
 * premium line, from which GetGearOptionChange picks by line and rarity. The row from
 * GetGearOptionFixRate goes with a base amount into a Calc method, and Dearer does the rounding.
 * The lists and the point dictionary are static and Build only adds to them, so Release has to
 * empty them before another Build.
 */
namespace Rules.Gear;

/// <summary>What it costs to change options of gear of one rarity and line.</summary>
public sealed class GearOptionChange
{
    public int OptionChangeID;

    /// <summary>Coins for each option of the highest grade when the gear is taken apart.</summary>
    public int Dismantle_OCoin;
    public int OptionValueChange_OCoinAmount;
    public int OptionValueChange_PriceAmount;
    public string OptionValueChange_PriceType = "";
    public int OptionChange_OCoinAmount;
    public int OptionChange_PriceAmount;
    public string OptionChange_PriceType = "";
    public PremiumGearType Gear_SubGrade;
    public int Gear_Grade;
}

/// <summary>How much dearer a change is when some options keep their place.</summary>
public sealed class GearOptionFixRate
{
    public int Grade;

    /// <summary>How many options keep their place.</summary>
    public int PixOption;
    /// <summary>
    /// Multiplies the whole amount and is no surcharge: 1.5 turns 100 into 150. This rate and
    /// OCoinRate serve changes of options, the other two changes of their values.
    /// </summary>
    public double PriceRate;
    public double OCoinRate;
    public double ValuePriceRate;
    public double ValueOCoinRateRate;
}

/// <summary>The points that changes earn, and what a chosen option costs in them.</summary>
public sealed class GearOptionSelect
{
    public int Rarity;
    public int OptionChange_GetPoint;
    public int OptionValueChange_GetPoint;
    public int OptionSelect_PointAmount;
    public int OptionGradeSelect_PointAmount;
    public int OptionSelect_TicketAmount;
    public int OptionGradeSelect_TicketAmount;

    // Factors by the number of options that keep their place; zeros are left out.
    [Column("Fix_PointRate")] public string _fix_PointRate = "";
    [Column("Fix_ValueChangePointRate")] public string _fix_ValueChangePointRate = "";

    public List<double> Fix_PointRate => field ??= Parse(_fix_PointRate, nameof(_fix_PointRate));
    public List<double> Fix_ValueChangePointRate => field ??= Parse(_fix_ValueChangePointRate, nameof(_fix_ValueChangePointRate));

    List<double> Parse(string text, string name)
    {
        try
        {
            // Positions count after the zeros are gone: "0,1.5,2" becomes 1.5 and 2, so one kept
            // option takes 1.5 and two take 2. An empty text gives an empty list, which means no
            // factors.
            return text.Length == 0 ? [] : [.. text.Split(',').Select(piece => double.Parse(piece, CultureInfo.InvariantCulture)).Where(rate => rate > 0)];
        }
        catch (FormatException e)
        {
            // Surfaces at the first read of the property, since Build doesn't read it. The rarity
            // stands in for an id because it is the key of these rows.
            throw new TableException($"[GearOptionSelect] Parsing Error: {name}\n * ID: {Rarity}\n * Value: {text}\n", e);
        }
    }
}

/// <summary>What gear can leave behind when it is taken apart.</summary>
public sealed class GearDismantleData
{
    [Column("ID")] public int id;
    [Column("Dismantle_UniqueItem")] public string dismantleUniqueItemString = "";
    [Column("Dismantle_UniqueItemRate")] public int dismantleUniqueItemRate;

    /// <summary>
    /// The column leaves out the kind of reward, so it is put in front before parsing: 501:2 is
    /// read as a REWARD_ITEM with the remainder 501:2.
    /// </summary>
    public CraftingItemData DismantleUniqueItem => field ??= new($"{RewardTypes.REWARD_ITEM}:{dismantleUniqueItemString}", ':');
}

public sealed class GearOptionChangeContainer : TableContainer
{
    [Rows("GearOptionChange")] public List<GearOptionChange> items = [];
    [Rows("GearOptionFixRate")] public List<GearOptionFixRate> optionFixRate = [];
    [Rows("GearOptionSelect")] public List<GearOptionSelect> optionSelect = [];
    [Rows("GearDismantleData")] public List<GearDismantleData> gearDismantleDataList = [];
}

/// <summary>What it costs to change the options of gear, and what gear leaves behind.</summary>
public sealed class GearOptionChangeTable : BaseTable<int, GearOptionChange, GearOptionChangeContainer, GearOptionChangeTable>
{
    public static List<GearOptionChange> listGradeNormal { get; } = [];
    public static List<GearOptionChange> listGradePremium { get; } = [];
    public static List<GearOptionChange> listGradeOmega { get; } = [];
    public static List<GearDismantleData> GearDisMantleDataList { get; } = [];
    public static Dictionary<int, GearOptionSelect> GearoptionSelect { get; } = [];

    /// <summary>
    /// Null when the premium line has no list or the list has no row for the rarity; of several
    /// rows for one rarity, the first counts.
    /// </summary>
    public GearOptionChange? GetGearOptionChange(GearItemData data) => ListOf(data.premiumGear)?.Find(row => row.Gear_Grade == data.rarity);

    /// <summary>
    /// Searches the loaded container directly, as Build makes no index of these rows. Null when
    /// nothing is loaded or no row fits, and the Calc methods then leave the amount unchanged.
    /// </summary>
    public GearOptionFixRate? GetGearOptionFixRate(int Grade, int PixOption) =>
        ContainerInstance?.optionFixRate.Find(row => row.Grade == Grade && row.PixOption == PixOption);

    // The price of a change, rounded up; unchanged while no option keeps its place.
    public int CalcPrice(GearOptionFixRate? optionFixRate, int price) => Dearer(price, optionFixRate?.PriceRate);
    public int CalcValuePrice(GearOptionFixRate? optionFixRate, int price) => Dearer(price, optionFixRate?.ValuePriceRate);
    public int CalcOCoin(GearOptionFixRate? optionFixRate, int ocoin) => Dearer(ocoin, optionFixRate?.OCoinRate);
    public int CalcValueOCoin(GearOptionFixRate? optionFixRate, int ocoin) => Dearer(ocoin, optionFixRate?.ValueOCoinRateRate);

    public GearOptionSelect? GetOptionSelectData(int rarity) => GearoptionSelect.GetValueOrDefault(rarity);

    /// <summary>The points that one change earns.</summary>
    public int CalcOptionSelectPoint(GearOptionSelect? data, int fix_option_cnt, bool onlyValue)
    {
        if (data is null)
            return 0;

        var points = onlyValue ? data.OptionValueChange_GetPoint : data.OptionChange_GetPoint;
        // With no kept option the index is -1, for which ElementAtOrDefault gives 0 instead of
        // throwing; an index past the end gives 0 too.
        var rate = (onlyValue ? data.Fix_ValueChangePointRate : data.Fix_PointRate).ElementAtOrDefault(fix_option_cnt - 1);
        // A rate of 0 means that no factor is listed. It becomes 1 because Dearer would otherwise
        // turn the points into 0. With 10 points and the rates 1.25 and 1.5, one kept option earns
        // 13, two earn 15 and three earn 10.
        return fix_option_cnt < 1 ? points : Dearer(points, rate == 0 ? 1 : rate);
    }

    public int CalcOptionSelectPoint(int point, int fix_option_cnt, GearOptionSelect? fix_rate, bool is_ValueChange) =>
        CalcOptionSelectPoint(fix_rate, fix_option_cnt, is_ValueChange);

    /// <summary>Whether the values of such gear can be raised to the highest.</summary>
    public bool IsAbleMaxOptionValueChange(int targetGearRarity) =>
        (Rarity)targetGearRarity is Rarity.Legendary or Rarity.Max or Rarity.OverPower or Rarity.OmegaFusion;

    /// <summary>
    /// Several rows may share an id, as Build doesn't check for it. This gives the first, the
    /// method below all of them in a new list.
    /// </summary>
    public GearDismantleData? GetGearDisMantleData(int id) => GearDisMantleDataList.Find(row => row.id == id);

    public List<GearDismantleData> GetGearDisMantleDataList(int id) => GearDisMantleDataList.FindAll(row => row.id == id);

    public override void Release()
    {
        base.Release();
        listGradeNormal.Clear();
        listGradePremium.Clear();
        listGradeOmega.Clear();
        GearDisMantleDataList.Clear();
        GearoptionSelect.Clear();
    }

    /// <summary>
    /// Hands out the static list itself, not a copy, because Build fills the lists through this
    /// method too.
    /// </summary>
    internal static List<GearOptionChange>? ListOf(PremiumGearType line) => line switch
    {
        PremiumGearType.Normal => listGradeNormal,
        PremiumGearType.Premium => listGradePremium,
        PremiumGearType.Omega => listGradeOmega,
        _ => null,
    };

    protected override bool Build(StringBuilder message, GearOptionChangeContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
        {
            // A repeated id ends Build at once; the static lists keep the rows added so far until
            // Release clears them.
            if (!Items.TryAdd(row.OptionChangeID, row))
                return Fail(message, $"Duplicate OptionChangeID : {row.OptionChangeID}");
            // A row of a line without a list stays in Items only, so GetGearOptionChange can't
            // find it.
            ListOf(row.Gear_SubGrade)?.Add(row);
        }

        foreach (var row in container.optionSelect)
        {
            if (!GearoptionSelect.TryAdd(row.Rarity, row))
                return Fail(message, $"Duplicate Rarity : {row.Rarity}");
        }

        GearDisMantleDataList.AddRange(container.gearDismantleDataList);
        return true;
    }

    /// <summary>
    /// Null leaves the amount alone, while a factor of 0 makes it 0. Fractions go up: 101 at 1.5 is
    /// 151.5 and becomes 152.
    /// </summary>
    static int Dearer(int amount, double? rate) => rate is { } factor ? (int)Math.Ceiling(amount * factor) : amount;
}
