namespace Rules.Formulas;

/// <summary>What things cost, and what it costs not to wait. Times are seconds.</summary>
public static partial class CommonLogicFunc
{
    /// <summary>What somebody of this level earns in gold on an evening. Whatever costs more wants a second thought.</summary>
    public static int GetGoldOfDay(int level) => 8000 + 500 * level;

    /// <summary>Gold for another colour. The skin is free, and so is the way back to what a costume was.</summary>
    public static int GetDyePrice(CostumeType type, int color) => color == 0 || type == CostumeType.FACE ? 0 : 500;

    /// <summary>Diamonds that lift a set of clothes from a level to the next; 0 at the last one.</summary>
    public static int GetCostumeSetUpgradePrice(byte rarity, byte level) => CostumeSetTable.Instance.GetCashLevelUpPrice(rarity, level, out var price) ? price : 0;

    /// <summary>More of what the rotating shop offers: each piece is dearer than the one before, rounded by itself.</summary>
    public static int GetRotationPrice(int rotationprice, int Currentcount, int buyCount) =>
        Purchases(ConstantsType.RotationProductPriceUpHandler, rotationprice, Currentcount, buyCount).Sum(cost => (int)cost);

    /// <summary>More gym points: dearer each time too, but rounded as a whole.</summary>
    public static int GetGymPointPrice(int price, int Currentcount, int buyCount) =>
        (int)Purchases(ConstantsType.GymPointProductPriceUpHandler, price, Currentcount, buyCount).Sum();

    /// <summary>The diamonds for what would cost gold.</summary>
    public static int GetCurrencyExchangeDiaCost(int itemPrice) =>
        (int)MathExt.RoundUp(Math.Max(Lenient(ConstantsType.CurrencyExchangeDiaHandler) * itemPrice, 0));

    /// <summary>One diamond for each ten minutes begun.</summary>
    public static int GetImmediatlyPrice(double remainSecond) => remainSecond <= 0 ? 0 : (int)MathExt.RoundUp(remainSecond / 600);

    /// <summary>A stat's next level at once: the lesson in diamonds, and its time.</summary>
    public static int GetStatPurchasePrice(TrainingCostItem lesson) => GetCurrencyExchangeDiaCost((int)lesson.Price) + GetImmediatlyPrice(lesson.TrainingSecs);

    /// <summary>
    /// The longer a skill still takes, the less an hour costs. Past five days the price jumps by 15; the server's does the same.
    /// </summary>
    public static int GetSkillImmediatlyPrice(double remainSecond)
    {
        var price = remainSecond <= 3600 ? remainSecond / 360 : 10;
        price += remainSecond switch { <= 3600 => 0, <= 43200 => (remainSecond - 3600) / 720, _ => 55 };
        price += remainSecond switch { <= 43200 => 0, <= 259200 => (remainSecond - 43200) / 1440, _ => 150 };
        price += remainSecond switch { <= 259200 => 0, <= 432000 => (remainSecond - 259200) / 2880, _ => 75 };
        price += remainSecond <= 432000 ? 0 : (remainSecond - 432000) / 5760;
        return (int)MathExt.RoundUp(price);
    }

    /// <summary>What it costs a boxer to rise at once: a little less each time.</summary>
    public static long CalcImmediatelyRecoveryMoeny(int curImmediatelyCount) =>
        (long)Math.Max(Lenient(ConstantsType.DownRecoveryMoneyValue) - curImmediatelyCount, 0);

    /// <summary>The seconds that an ability takes to learn.</summary>
    public static int CalcSkillUpgradeTime(short skillId, SkillAbilityItemData? skillAbilityItemData) => skillAbilityItemData is null
        ? 0
        : (int)MathExt.RoundUp((double)(1 / GameCustomTable.Instance.GetSkillUpgradeTimeRate(skillId) * skillAbilityItemData.UpgradeSeconds));

    /// <summary>A price that is some percent lower, but never nothing.</summary>
    public static int CalcRePurchasePrice(int price, int handle) => handle switch
    {
        0 => price,
        100 => 1,
        _ => Math.Min(price, Math.Max(1, (int)(price + handle * -0.01 * price))),
    };

    /// <summary>What a discount takes off.</summary>
    public static long Discount_Amount(long price, int discount_rate) => price * discount_rate / 100;

    public static int Discount_Amount(int price, int discount_rate) => (int)Discount_Amount((long)price, discount_rate);

    static IEnumerable<double> Purchases(ConstantsType growth, int price, int bought, int count) =>
        count <= 0 ? [] : Growing(Strict(growth), price, bought, count);

    static IEnumerable<double> Growing(double growth, int price, int bought, int count) =>
        Enumerable.Range(bought, count).Select(n => growth * price * n + price);
}
