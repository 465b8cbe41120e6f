namespace Server;

/// <summary>Lets gear grow: by taking other gear in, to the next grade, and beyond the last one.</summary>
public sealed class GearWorkshop : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestGearLevelup, LevelUp);
        table.On(ZRServiceAddress.url_requestGearGradeUp, GradeUp);
        table.On(ZRServiceAddress.url_requestGearCombine, Combine);
        table.On(ZRServiceAddress.url_requestGearOverPower, OverPower);
        table.On(ZRServiceAddress.url_requestGearRandomOverPower, RandomOverPower);
        table.On(ZRServiceAddress.url_requestGearOverFusion, Fuse);
        table.On(ZRServiceAddress.url_requestGearRenovate, Renovate);
    }

    static void LevelUp(Request request)
    {
        var target = request.Gear("TARGET_ITEM_SN");
        var serials = request.Get<List<long>>("MATERIAL_ITEM_SN");
        request.Require(serials.Count > 0 && serials.Distinct().Count() == serials.Count && !serials.Contains(target.sn), "These can't go into the gear");
        var materials = serials.ConvertAll(sn => request.Spare(sn));
        request.Require(!target.IsMaxLevel && !target.GearItemData!.IsDisableUpgrade(DisableUpgrade.DisableLevelup), "The gear can't grow");
        request.Require(materials.TrueForAll(gear => !gear.GearItemData!.IsDisableMaterial(DisableMaterial.DisableLevelup)), "This gear is never used up");

        var price = Sales.PriceOf(SaleEvent_Type.GearUpgrade_Coin, (long)CommonLogicFunc.GetGloveLevelUpPrice(target, materials), request.Now);
        request.PayGold(price);
        var gained = materials.Sum(material => CommonLogicFunc.GetGloveLevelUpExp(target, material, request.Account.HasGearStaff(),
            GearSeasons.ExpUp(request.Account, target), new UserSponsorOptionGroup(request.Account.Get<PlayerVip>()).OptionDataOf(target.BrandType).gearGrowthUp));
        var before = target.level;
        (target.level, target.Exp) = CommonLogicFunc.CalcGloveLevelUp(target, gained);
        request.Bag().Gear.RemoveAll(materials.Contains);

        request.Account.ImpressSponsor(target.GearItemData, eCaseType.MANAGEMENT_GEARLVUP, materials.Count);
        TellOfGrowth(request, target, before, price);
        request.Tell("RESULT_GEAR", target);
    }

    /// <summary>Missions, counters and offers hear of each way in which gear gains levels.</summary>
    static void TellOfGrowth(Request request, GearItem gear, int before, long price)
    {
        var isGlove = gear.GearType == GearItemType.GLOVE;
        request.Account.Did(isGlove ? Deed.LevelUpGlove : Deed.LevelUpArmor, price, gear.Rarity);
        for (var level = before + 1; level <= gear.level; level++)
            request.Account.Did(Deed.ReachGearLevel, level, gear.Rarity);
        if (isGlove && gear.IsMaxLevel)
            request.Account.Did(Deed.TopGlove);
        TellOfTop(request, gear);
    }

    /// <summary>Gear of the two grades that few ever see at their last level is news for a clan.</summary>
    static void TellOfTop(Request request, GearItem gear)
    {
        if (gear.IsMaxLevel && (Rarity)gear.Rarity is Rarity.OverPower or Rarity.OmegaFusion)
            request.Account.TellClan((Rarity)gear.Rarity == Rarity.OverPower ? ClanMessageType.ScenePanelChatMessage_System_OverPowerGear_MaxLv
                : ClanMessageType.ScenePanelChatMessage_System_OmegaPusion_MaxLv, gear.id);
    }

    static void GradeUp(Request request)
    {
        var target = request.Gear("GRADEUP_ITEM_SN");
        var row = target.GearItemData!;
        request.Require(row.GradeUpID > 0 && GearItemTable.Instance.Exists(row.GradeUpID) && target.IsMaxLevel, "The gear has no next grade yet");
        request.PayGold(CommonLogicFunc.GetGearGradeUpPrice(row));
        var left = TakeMaterials(request, row.UpgradeMaterials);
        var result = Become(request, target, row.GradeUpID);
        request.Account.ImpressSponsor(result.GearItemData, eCaseType.MANAGEMENT_GEARGRADEUP);
        request.Server.News.Tell(request.Account, eSystemMessageType.GRADEUP_GET_ITEM, 0, [new(RewardTypes.REWARD_ITEM, result.id, 1)], request.Now);
        request.Tell("RESULT_DATA", Graded(target, result, left));
    }

    static void OverPower(Request request)
    {
        var target = request.Gear("MATERIAL_GEAR_SN");
        var recipe = GearOverPowerTable.Instance.GetGearOverPowerData(target.id);
        request.Require(recipe != null && target.IsMaxLevel, "The gear can't go beyond its limit");
        request.Account.Pay(GameCustomTable.Instance.GetGearOverPower_MaterialType(), GameCustomTable.Instance.GetGearOverPowerMaterialValue(), GameCustomTable.Instance.GetGearOverPowerMaterialID());
        var left = TakeMaterials(request, recipe!.MaterialItems);
        request.Tell("RESULT_GEAR", Graded(target, Become(request, target, recipe.ResultGearID), left));
    }

    static void RandomOverPower(Request request)
    {
        var target = request.Gear("MATERIAL_GEAR_SN");
        var recipe = GearRandomOverPowerTable.Instance.GetRandomOverPowerDataByMaterialGearID(target.id);
        request.Require(recipe != null && target.IsMaxLevel, "The gear can't go beyond its limit");
        var (results, chosen) = (GearRandomOverPowerTable.Instance.GetResultGearIDByRandomOverPowerGroupID(recipe!.ResultGroupID) ?? [], request.Get("RATEUP_GEAR_ID", 0));
        request.Require(chosen == 0 || results.Exists(row => row.ResultGearID == chosen), "That is no result");
        request.Account.Pay(GameCustomTable.Instance.GetGearRandomOverPower_MaterialType(), GameCustomTable.Instance.GetGearRandomOverPower_MaterialValue(),
            GameCustomTable.Instance.GetGearRandomOverPower_MaterialID());
        var left = TakeMaterials(request, chosen == 0 ? recipe.MaterialItems : recipe.RandomMaterialItems);
        var drawn = Chance.ChoiceOne(results, row => GearRandomOverPowerTable.RateOf(row, chosen));
        request.Require(drawn != null, "The group has no result");
        request.Tell("RESULT_GEAR", Graded(target, Become(request, target, drawn!.ResultGearID), left));
    }

    /// <summary>Two pieces of a grade become one of the next. Somebody may wear the first, but neither defends the clan.</summary>
    static void Combine(Request request)
    {
        var (target, material) = (request.Gear("TARGET_ITEM_SN"), request.Spare(request.Get<long>("MATERIAL_ITEM_SN")));
        request.Require(target != material && (target.Rarity, target.GearType) == (material.Rarity, material.GearType)
            && !target.NotMaterial && target.id != GearRequests.DefaultGlove && !request.Defends(target)
            && !target.GearItemData!.IsDisableUpgrade(DisableUpgrade.DisableCombine)
            && !material.GearItemData!.IsDisableMaterial(DisableMaterial.DisableCombine), "These don't go together");
        var results = GearCombineTable.Instance.CombineList(target.GearItemData!, material.GearItemData!);
        request.Require(results.Count > 0, "Nothing comes of these two");
        request.PayGold(CommonLogicFunc.CalcGearCombinePrice(target, material));

        request.Bag().Gear.RemoveAll(gear => gear == target || gear == material);
        TakeOff(request, target);
        var result = request.Bag().Add(NewGear.Make(Chance.ChoiceOne(results, row => row.Probability)!.Item));
        request.Account.Did(Deed.CombineGear);
        request.Tell("RESULT_DATA", new GloveCombineResult { isSuccess = true, resultItemId = result.id, targetSn = target.sn, materialSn = material.sn, resultGlove = result });
    }

    /// <summary>Whoever wore a piece that is gone has nothing in its place, but for the gloves that every boxer starts with.</summary>
    static void TakeOff(Request request, GearItem gone)
    {
        var boxers = request.Account.Change<Boxers>();
        var slots = boxers.GearSlots.FindAll(slot => slot.GloveSn == gone.sn);
        foreach (var slot in slots)
            slot.GloveSn = slot.SlotIdx == (byte)GearSlotType.GLOVE_SLOT1 ? request.Bag().Gear.Find(gear => gear.id == GearRequests.DefaultGlove)!.sn : GearSlotItem.Empty;
        if (slots.Count > 0)
            request.Tell("EQUIPPED_GEAR_SLOT", boxers.GearSlots);
    }

    static void Fuse(Request request)
    {
        string[] keys = ["JAP_GEAR_SN", "HOOK_GEAR_SN", "UPPER_GEAR_SN"];
        var pieces = keys.Select(key => request.Spare(request.Get<long>(key))).ToList();
        var recipe = GearSetTable.Instance.GetGearSetCombineData(request.Int("OVERFUSION_ID"));
        var heir = pieces.Find(gear => gear.sn == request.Get<long>("OPTION_GEAR_SN"));
        request.Require(recipe != null && heir != null && pieces.TrueForAll(gear => gear.IsMaxLevel)
            && pieces.Select(gear => gear.id).SequenceEqual(recipe.MaterialGearItemIDList), "These three don't make a set");
        var custom = GameCustomTable.Instance;
        TakeMaterials(request, [new(recipe!.MaterialItem.itemId, recipe.MaterialItem.value),
            new(custom.GetIntValue("GearCombine_SubOption_Inherit_MaterialID"), custom.GetIntValue("GearCombine_SubOption_Inherit_MaterialValue"))]);

        var result = NewGear.Make(recipe.resultGearID);
        result.level = pieces.Min(gear => gear.level);
        NewGear.Inherit(result, heir!);
        request.Bag().Gear.RemoveAll(pieces.Contains);
        request.Account.TellClan(ClanMessageType.ScenePanelChatMessage_System_OmegaPusion_produce, result.id);
        request.Tell("RESULT_GEAR", request.Bag().Add(result));
    }

    /// <summary>What is beyond all grades grows by one level for a price.</summary>
    static void Renovate(Request request)
    {
        var target = request.Gear("GEAR_SN");
        var step = GearUpgradeTable.Instance.GetCombineUpgradeData(target.id, target.level);
        request.Require(step != null && !target.IsMaxLevel, "The gear has no further level");
        var price = Sales.PriceOf(SaleEvent_Type.CombineUpgradeGear_Coin, step!.UpgradePrice.value, request.Now);
        request.PayGold(price);
        foreach (var material in step.UpgradeMaterials)
            request.Account.Pay(RewardTypes.REWARD_ITEM, material.value, material.itemId);
        target.level++;
        TellOfGrowth(request, target, target.level - 1, price);
        request.TellMaterials(step.UpgradeMaterials.Select(material => material.itemId));
        request.Tell("RESULT_GEAR", target);
    }

    /// <summary>
    /// The piece goes, and one of another design or grade comes, with the level and the options that it had: nobody gets weaker by growing.
    /// Its wearer keeps it on.
    /// </summary>
    static GearItem Become(Request request, GearItem old, int itemId)
    {
        var gear = NewGear.Make(itemId);
        NewGear.Inherit(gear, old);
        (gear.level, gear.NotMaterial) = (old.level, old.NotMaterial);
        request.Bag().Gear.Remove(old);
        request.Bag().Add(gear);
        foreach (var slot in request.Account.Change<Boxers>().GearSlots.FindAll(slot => slot.GloveSn == old.sn))
            slot.GloveSn = gear.sn;
        DefendWith(request, old, gear);
        request.Account.Did(gear.GearType == GearItemType.GLOVE ? Deed.GradeUpGlove : Deed.GradeUpArmor, 1, gear.Rarity);
        return gear;
    }

    /// <summary>Whatever it has become, it still defends the clan.</summary>
    static void DefendWith(Request request, GearItem old, GearItem gear)
    {
        if (!request.Account.Get<ClanFighter>().Defence.Gloves.Contains(old.sn))
            return;

        var defence = request.Account.Change<ClanFighter>().Defence;
        defence.Gloves = [.. defence.Gloves.Select(serial => serial == old.sn ? gear.sn : serial)];
        request.Tell("DEFENCE_INFO", defence);
    }

    static List<GearGradeUpResultMaterial> TakeMaterials(Request request, List<UpgradeMaterialData>? materials)
    {
        materials = (materials ?? []).FindAll(material => material.Count > 0);
        foreach (var (id, count) in materials)
        {
            request.Account.Pay(RewardTypes.REWARD_ITEM, count, id);
            if (AchievementGroupTable.Instance.GetEquipGroupID(id) is > 0 and var group)
                request.Account.Did(Deed.UseGearMaterial, count, group);
        }

        request.TellMaterials(materials.Select(material => material.MaterialId));
        return materials.ConvertAll(material => new GearGradeUpResultMaterial { materialID = material.MaterialId, materialCount = request.Bag().Count(material.MaterialId) });
    }

    static GearGradeUpResult Graded(GearItem old, GearItem result, List<GearGradeUpResultMaterial> left) =>
        new() { resultItemId = result.id, targetSn = old.sn, resultGear = result, materialList = left };
}
