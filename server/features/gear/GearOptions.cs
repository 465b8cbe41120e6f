namespace Server;

/// <summary>Changes what gear can do beside its main purpose.</summary>
public sealed class GearOptions : IFeature
{
    static readonly string[] _lockKeys = [.. Enumerable.Range(1, GearItem.OptionCountMax - 1).Select(slot => $"OPTION_{slot}")];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestChangeGearOption, Draw);
        table.On(ZRServiceAddress.url_requestSelectGearOption, Choose);
        table.On(ZRServiceAddress.url_UpdateGearOptionLockInfo, request =>
        {
            var gear = request.Gear("GEAR_SN");
            Lock(request, gear);
            request.Tell("RESULT_GEAR", gear);
        });
        table.On(ZRServiceAddress.url_requestChangeGearNotMaterial, request =>
        {
            var gear = request.Gear("GEAR_SN");
            gear.NotMaterial = request.Get<bool>("NOT_MATERIAL");
            request.Tell("CHANGED_GEAR", gear);
        });
    }

    /// <summary>New options, or new values for those that are there. What the player locked stays, and makes the others dearer.</summary>
    static void Draw(Request request)
    {
        var gear = request.Gear("CHANGE_GEAR_SN");
        var (row, onlyValue, kept) = (gear.GearItemData!, request.Get("ONLY_VALUE", false), request.Get<List<int>>("FIX_OPTION_SLOT"));
        var slots = SubSlots(gear);
        request.Require(kept.TrueForAll(id => slots.Exists(slot => gear.Options[slot]!.ID == id)) && kept.Distinct().Count() == kept.Count && kept.Count < slots.Count, "Nothing would change");

        var table = GearOptionChangeTable.Instance;
        var price = table.GetGearOptionChange(row);
        request.Require(price != null, "The options of this gear can't change");
        var coins = request.Get("ONLY_CASH", false) ? PayDiamonds(request, row, kept.Count) : PayWithCoins(request, row, price!, kept.Count, onlyValue);
        var best = 0;
        foreach (var slot in slots.Where(slot => !kept.Contains(gear.Options[slot]!.ID)))
        {
            if (onlyValue)
                NewGear.DrawLevel(gear, slot);
            else
                NewGear.DrawOption(gear, slot);
            gear.ChangedId = gear.Options[slot]!.ID;
            if (gear.Options[slot] is { } drawn && gear.GetOptionLevel(slot) == drawn.OptionValues.Count)
                best = Math.Max(best, drawn.Rarity);
        }

        Lock(request, gear);
        var points = table.CalcOptionSelectPoint(table.GetOptionSelectData(row.rarity), kept.Count, onlyValue);
        var wealth = request.Account.Change<PlayerWealth>();
        if (onlyValue)
            wealth.optionValue_change_point += points;
        else
            wealth.option_change_point += points;

        request.Account.ImpressSponsor(gear.GearItemData, eCaseType.MANAGEMENT_OPTIONCHANGE);
        if (best > 0)
            request.Account.Did(Deed.DrawTopValue, detail: best);
        request.Account.Did(Deed.ChangeGearOption, coins);
        request.Server.News.TellOfOptions(request.Account, gear, request.Now);
        request.Tell("CONSUME_RESULT", request.Bag().Find(ConsumeItemTable.Instance.GetOCointItemID));
        request.Tell("CHANGED_GEAR", gear);
    }

    /// <returns>The coins that it took.</returns>
    static int PayWithCoins(Request request, GearItemData row, GearOptionChange price, int kept, bool onlyValue)
    {
        var table = GearOptionChangeTable.Instance;
        var rate = kept == 0 ? null : table.GetGearOptionFixRate(row.rarity, kept);
        var (money, coins) = onlyValue
            ? (Sales.PriceOf(SaleEvent_Type.GearOptionValueChange_Gold, table.CalcValuePrice(rate, price.OptionValueChange_PriceAmount), request.Now),
                Sales.PriceOf(SaleEvent_Type.GearOptionValueChange_OCoin, table.CalcValueOCoin(rate, price.OptionValueChange_OCoinAmount), request.Now))
            : (Sales.PriceOf(SaleEvent_Type.GearOptionChange_Coin, table.CalcPrice(rate, price.OptionChange_PriceAmount), request.Now),
                Sales.PriceOf(SaleEvent_Type.GearOptionChange_OCoin, table.CalcOCoin(rate, price.OptionChange_OCoinAmount), request.Now));
        if (onlyValue && RewardTypes.IsCash(price.OptionValueChange_PriceType))
            request.Account.Pay(RewardTypes.REWARD_CASH, money);
        else
            request.PayGold(money);
        request.Account.Pay(RewardTypes.REWARD_ITEM, coins, ConsumeItemTable.Instance.GetOCointItemID);
        return (int)coins;
    }

    /// <summary>Gloves can change without coins.</summary>
    static int PayDiamonds(Request request, GearItemData row, int kept)
    {
        request.Require(row.gearItemType == GearItemType.GLOVE, "Only the options of gloves change for diamonds");
        request.Account.Pay(RewardTypes.REWARD_CASH, CommonLogicFunc.GetGloveOptionChangeCost(row, isRetry: false, (GloveFixedOption)((1 << kept) - 1)));
        return 0;
    }

    /// <summary>Whoever drew often enough, or has a ticket, chooses: another option, or the highest grade of the same one.</summary>
    static void Choose(Request request)
    {
        var gear = request.Gear("CHANGE_GEAR_SN");
        var (isOption, old) = (request.Get<bool>("IS_OPTION_CHANGE"), request.Int("FIX_OPTION_ID"));
        var slot = SubSlots(gear).Find(slot => gear.Options[slot]!.ID == old);
        var price = GearOptionChangeTable.Instance.GetOptionSelectData(gear.Rarity);
        request.Require(slot > 0 && price != null, "The gear has no such option");
        request.Require(isOption || GearOptionChangeTable.Instance.IsAbleMaxOptionValueChange(gear.Rarity), "The gear is of too low a grade");
        var before = gear.Options[slot]!;
        var (type, param) = (request.Get<string>("GEAR_OPTION_TYPE"), request.Get<string>("TYPE_PARAM"));
        var chosen = (GearOptionTable.Instance.GetOptions(before.OptionGroupID) ?? []).Find(option => option.GroupType == GearOptionGroupType.SUB && (isOption
            ? $"{option.Type}" == type && option.Param == param && option.Rarity == before.Rarity
            : option.EqualType(before) && option.IsMaxRarity && !before.IsMaxRarity))
            ?? (isOption ? (GearOptionTable.Instance.GetOptions(before.OptionGroupID) ?? [])
                .Find(option => $"{option.Type}" == type && option.Param == param && option.GroupType == GearOptionGroupType.SUB) : null);
        request.Require(chosen != null && !gear.Options.Exists(option => option != null && option != before && option.EqualType(chosen)), "That option can't be chosen");

        if (request.Get<bool>("USE_POINT"))
            PayPoints(request, isOption, isOption ? price!.OptionSelect_PointAmount : price!.OptionGradeSelect_PointAmount);
        else
        {
            var ticket = isOption ? ConsumeItemTable.Instance.GetOptionSelect_TicketID : ConsumeItemTable.Instance.GetOptionGradeSelect_TicketID;
            request.Account.Pay(RewardTypes.REWARD_ITEM, isOption ? price!.OptionSelect_TicketAmount : price!.OptionGradeSelect_TicketAmount, ticket);
            request.Tell("PRICE_ITEM", request.Bag().Find(ticket));
        }

        gear.SetOptionId(slot, GearOption.MakeOptionId(chosen!));
        gear.ChangedId = chosen!.ID;
        Lock(request, gear);
        request.Server.News.TellOfOptions(request.Account, gear, request.Now);
        request.Tell("CHANGED_GEAR", gear);
    }

    static void PayPoints(Request request, bool isOption, int points)
    {
        var wealth = request.Account.Change<PlayerWealth>();
        request.Require((isOption ? wealth.option_change_point : wealth.optionValue_change_point) >= points, "Too few points", ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT);
        if (isOption)
            wealth.option_change_point -= points;
        else
            wealth.optionValue_change_point -= points;
    }

    /// <summary>The slots with options that change from piece to piece.</summary>
    static List<int> SubSlots(GearItem gear) => [.. Enumerable.Range(1, GearItem.OptionCountMax - 1).Where(slot => gear.Options[slot]?.GroupType == GearOptionGroupType.SUB)];

    static void Lock(Request request, GearItem gear) => gear.SetLocks([.. _lockKeys.Select(key => Math.Clamp(request.Get(key, 0), 0, 1))]);
}
