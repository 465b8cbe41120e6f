namespace Game.Features.Items;

public sealed partial class GameItemManager
{
    /// <summary>Whether a piece can take these in. Gear that can't be used up is named to the player.</summary>
    public static bool CheckGloveLevelUp(long itemSn, List<long>? materialSns)
    {
        if (materialSns == null || GetGearItemFromSn(itemSn) is not { GearItemData: { } row } target
            || row.IsDisableUpgrade(DisableUpgrade.DisableLevelup) || IsMaxLevel(target))
            return false;

        if (!materialSns.Exists(sn => GetGearItemDataFromSn(sn)?.IsDisableMaterial(DisableMaterial.DisableLevelup) == true))
            return true;

        UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_ProhibitedGlovesGuide_Title"), StringTable.Instance.GetItem("Popup_ProhibitedGlovesGuide_Des"));
        return false;
    }

    /// <summary>Uses gear up to let another piece grow. The callback gets it as it was and as it is.</summary>
    public void RequestGearUpgrade(int charId, long itemSn, List<long> materialSns, string priceType, Action<GearItem, GearItem>? onSuccess)
    {
        if (!CheckGloveLevelUp(itemSn, materialSns))
            return;

        var before = GetGearItemFromSn(itemSn)!.Clone();
        GameItemService.RequestGearUpgrade(itemSn, materialSns, priceType, Grown(WearerOf(itemSn, charId), gear => onSuccess?.Invoke(before, gear)));
    }

    public void RequestGearGradeUp(int charId, long targetSn, Action<GearItem>? onSuccess) =>
        GameItemService.RequestGearGradeUp(WearerOf(targetSn, charId), targetSn, Grown(WearerOf(targetSn, charId), onSuccess));

    public void RequestGearOverPower(int charId, int gearId, long targetSn, Action<GearItem>? onSuccess) =>
        GameItemService.RequestGearOverPower(WearerOf(targetSn, charId), gearId, targetSn, Grown(WearerOf(targetSn, charId), onSuccess));

    public void RequestGearRandomOverPower(int charId, int gearId, long targetSn, int overpowerId, int percentageUpGearId, Action<GearItem>? onSuccess) =>
        GameItemService.RequestGearRandomOverPower(WearerOf(targetSn, charId), gearId, targetSn, overpowerId, percentageUpGearId, Grown(WearerOf(targetSn, charId), onSuccess));

    public static bool CheckGearExchange(long itemSn, long materialSn) =>
        GetGearItemFromSn(itemSn) is { } target && GetGearItemFromSn(materialSn) is { } material
        && UIPopupShortcut.CheckMoney(CommonLogicFunc.CalcGearCombinePrice(target, material), RewardTypes.REWARD_GOLD);

    /// <summary>Two pieces become one of another design.</summary>
    public void RequestGearExchange(int charId, long itemSn, long materialSn, Action<GloveCombineResult, GearItem>? onResult) =>
        GameItemService.RequestGearExchange(itemSn, materialSn, (result, combined) =>
        {
            if (!result.isSuccess || combined?.resultGlove is not { } gear)
            {
                UIPopupShortcut.CreateServerRequestFailed(result);
                return;
            }

            RefreshGearOptions(charId);
            onResult?.Invoke(combined, gear);
        });

    /// <summary>Draws options anew, or only their values. The callback gets the piece as it was and as it is.</summary>
    public void RequestGearOptionChange(int charId, GearItem gear, List<int> keptOptions, bool cash, bool onlyValue, Action<GearItem, GearItem>? onSuccess)
    {
        var before = gear.Clone();
        GameItemService.ChangeGearOption(gear.LockList, gear.sn, keptOptions, cash, onlyValue, Grown(WearerOf(gear.sn, charId), changed =>
        {
            LogManager.UserAction(onlyValue ? LogBase.ActionName.OPTION_VALUECHANGE_USE : LogBase.ActionName.OPTION_CHANGE_USE, $"{gear.id}", $"{keptOptions.Count}");
            UIPanelManager.instance.TellCurrent<IShowsGear>(item => item.OnRefreshGearItem(changed));
            onSuccess?.Invoke(before, changed);
        }));
    }

    /// <summary>The same for diamonds alone. The callback gets no gloves where it failed.</summary>
    public void RequestGloveOptionChange(int charId, GearItem glove, List<int> keptOptions, Action<QuorinsResult, GearItem?> onResult) =>
        GameItemService.ChangeGloveOption(glove.LockList, glove.sn, keptOptions, (result, changed) =>
        {
            if (changed != null)
                RefreshGearItem(WearerOf(glove.sn, charId), changed);
            onResult(result, changed);
        });

    public void RequestGearSell(List<long> sns, Action? onSold) => GameItemService.GearSell(sns, Told(onSold));

    /// <summary>Tells the player of a failure; else goes on.</summary>
    public static Action<QuorinsResult> Told(Action? onSuccess) => result =>
    {
        if (result.isSuccess)
            onSuccess?.Invoke();
        else
            UIPopupShortcut.CreateServerRequestFailed(result);
    };

    /// <summary>Whoever wears a piece changes with it, whichever boxer the player looks at.</summary>
    static int WearerOf(long sn, int charId) => AccountDataManager.UserData?.GetEquippedGearCharacterID(sn) is > 0 and var wearer ? wearer : charId;

    /// <summary>The same for answers that bring changed gear. Its wearer changes with it.</summary>
    Action<QuorinsResult, GearItem?> Grown(int charId, Action<GearItem>? onSuccess) => (result, gear) => Told(() =>
    {
        RefreshGearItem(charId, gear);
        if (gear != null)
            onSuccess?.Invoke(gear);
    })(result);
}
