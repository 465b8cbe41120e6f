namespace Game.Features.Items;

public sealed partial class GameItemService
{
    public static void RequestGearUpgrade(long targetItemSn, List<long> materialItemSn, string priceType, Action<QuorinsResult, GearItem?>? result)
    {
        var body = GetInputJsonData();
        (body["TARGET_ITEM_SN"], body["MATERIAL_ITEM_SN"]) = (targetItemSn, ToNode(materialItemSn));
        (body["PRICE_TYPE"], body[KEY_PRICE_IS_CASH]) = (priceType, RewardTypes.IsCash(priceType));
        Send(ZRServiceAddress.url_requestGearLevelup, body, answer =>
        {
            RemoveGear(materialItemSn);
            return TakeGear(answer, "RESULT_GEAR");
        }, result);
    }

    public static void RequestGearGradeUp(int charId, long targetItemSn, Action<QuorinsResult, GearItem?>? callback)
    {
        var body = GetInputJsonData();
        body["GRADEUP_ITEM_SN"] = targetItemSn;
        Send(ZRServiceAddress.url_requestGearGradeUp, body, answer => TakeGraded(answer, "RESULT_DATA", charId, targetItemSn), callback);
    }

    public static void RequestGearOverPower(int charId, int gearID, long targetItemSn, Action<QuorinsResult, GearItem?>? callback)
    {
        var body = GetInputJsonData();
        (body["OVERPOWER_ID"], body["MATERIAL_GEAR_SN"]) = (gearID, targetItemSn);
        Send(ZRServiceAddress.url_requestGearOverPower, body, answer => TakeGraded(answer, "RESULT_GEAR", charId, targetItemSn), callback);
    }

    /// <param name="percentageUpGearID">The result that shall come more often; 0 for none.</param>
    public static void RequestGearRandomOverPower(
        int charId, int gearID, long targetItemSn, int overpowerID, int percentageUpGearID, Action<QuorinsResult, GearItem?>? callback)
    {
        var body = GetInputJsonData();
        (body["OVERPOWER_ID"], body["MATERIAL_GEAR_SN"], body["RANDOMOVERPOWER_ID"]) = (gearID, targetItemSn, overpowerID);
        if (percentageUpGearID > 0)
            body["RATEUP_GEAR_ID"] = percentageUpGearID;
        Send(ZRServiceAddress.url_requestGearRandomOverPower, body, answer => TakeGraded(answer, "RESULT_GEAR", charId, targetItemSn), callback);
    }

    /// <summary>A combination without luck uses both pieces up too, and gives a common one.</summary>
    public static void RequestGearExchange(long targetItemSn, long materialItemSn, Action<QuorinsResult, GloveCombineResult?>? result)
    {
        var body = GetInputJsonData();
        (body["TARGET_ITEM_SN"], body["MATERIAL_ITEM_SN"]) = (targetItemSn, materialItemSn);
        Send(ZRServiceAddress.url_requestGearCombine, body, answer =>
        {
            var combined = answer.ToObject<GloveCombineResult>("RESULT_DATA");
            RemoveGear([targetItemSn, materialItemSn]);
            AddGear(combined?.resultGlove);
            TakeGearSlots(answer);
            return combined;
        }, result);
    }

    /// <summary>A whole set becomes one piece.</summary>
    /// <param name="optionInheritSn">The piece whose options live on in it.</param>
    public static void RequestGearOverFusion(int overFusionId, long japSn, long hookSn, long upperSn, long optionInheritSn, Action<QuorinsResult, GearItem?>? callback)
    {
        var body = GetInputJsonData();
        (body["OVERFUSION_ID"], body["JAP_GEAR_SN"], body["HOOK_GEAR_SN"]) = (overFusionId, japSn, hookSn);
        (body["UPPER_GEAR_SN"], body["OPTION_GEAR_SN"]) = (upperSn, optionInheritSn);
        Send(ZRServiceAddress.url_requestGearOverFusion, body, answer =>
        {
            var gear = answer.ToObject<GearItem>("RESULT_GEAR");
            RemoveGear([japSn, hookSn, upperSn]);
            AddGear(gear);
            return gear;
        }, callback);
    }

    /// <summary>Lets fused gear grow by a level.</summary>
    public static void RequestFusionGearUpgrade(long targetItemSn, bool isCash, Action<QuorinsResult, GearItem?>? result)
    {
        var body = GetInputJsonData();
        (body["GEAR_SN"], body[KEY_PRICE_IS_CASH]) = (targetItemSn, isCash);
        Send(ZRServiceAddress.url_requestGearRenovate, body, answer => TakeGear(answer, "RESULT_GEAR"), result);
    }

    /// <summary>Puts changed gear in the place of what it was.</summary>
    static GearItem? TakeGear(JsonData answer, string key)
    {
        var gear = answer.ToObject<GearItem>(key);
        gear?.ApplyGearPotential(AccountDataManager.UserData?.GearPotentialList);
        QuorinsInventory.Instance.Refresh(gear);
        QuorinsInventory.Instance.RefreshEquipBrandItems();
        return gear;
    }

    /// <summary>Gear became other gear. It has a new serial, and whoever wore it wears that.</summary>
    static GearItem? TakeGraded(JsonData answer, string key, int charId, long targetSn)
    {
        if (answer.ToObject<GearGradeUpResult>(key) is not { resultGear: { } gear } graded)
            return null;

        RemoveGear([targetSn]);
        AddGear(gear);
        foreach (var material in graded.materialList ?? [])
            QuorinsInventory.Instance.RefreshMaterialCount(material.materialID, material.materialCount);
        if (AccountDataManager.UserData?.GetCharacterData(charId)?.IsEquippedGear(targetSn) == true)
            GameItemManager.instance.UpdateSlot(charId, targetSn, gear.sn);
        return gear;
    }

    static void AddGear(GearItem? gear)
    {
        gear?.ApplyGearPotential(AccountDataManager.UserData?.GearPotentialList);
        QuorinsInventory.Instance.Add(gear);
        QuorinsInventory.Instance.RefreshEquipBrandItems();
        GameItemManager.instance.needRefreshGloves = true;
    }
}
