namespace Game.Features.Gear.Manage;

/// <summary>Choosing what to sell and what to take apart: piece by piece, or whole grades.</summary>
public sealed partial class UIGearManagePanel
{
    const string _strUpSound = "Global_UI_Costume_Equip", _strDownSound = "Global_UI_Popup_Close";

    // Whoever sells or takes apart works on them, too.
    static readonly List<GearItem> _sellGearList = [], _decompositionGearList = [];

    UIGearSellPanel? _rootSellPanel;
    bool _isDecompositionMenu;

    /// <summary>Serials of gear that the player works on: it is not shown.</summary>
    List<long> _exceptGearSNList = [];

    public UIGearRaritySelectButton[] raritySelectButtons = [];

    public static IReadOnlyList<GearItem> GearSellList => _sellGearList;

    public static IReadOnlyList<GearItem> GearDecompositionList => _decompositionGearList;

    /// <summary>With what sponsors add.</summary>
    static long _sellCostGold => _sellGearList.Sum(gear => SponsorBenefits.SellPrice(gear, AccountDataManager.UserData?.PlayerVip));

    /// <inheritdoc cref="_sellCostGold"/>
    static long _decompositionCostOCoin => SponsorBenefits.DismantleCoins(_decompositionGearList, AccountDataManager.UserData?.PlayerVip);

    bool _isSellPanelMenu => _rootSellPanel != null;

    List<GearItem> Selection => _isDecompositionMenu ? _decompositionGearList : _sellGearList;

    public static void InitSellCost() => _sellGearList.Clear();

    public static void InitDecompositionCoast() => _decompositionGearList.Clear();

    /// <param name="isDecomposition">Taking apart; else selling.</param>
    public void OnEnterPanel(UIGearSellPanel root, bool isDecomposition, List<long> exceptGears)
    {
        (_rootSellPanel, _isDecompositionMenu, _exceptGearSNList) = (root, isDecomposition, exceptGears);
        ResetRaritySelectButton();
        initData();
    }

    /// <summary>After some of it went.</summary>
    public void initData()
    {
        if (_isDecompositionMenu)
            RefreshDismantleGearItems();
        else
            RefreshSellGearItems();
    }

    /// <summary>Nothing is chosen any more.</summary>
    public void ResetPanel()
    {
        Selection.Clear();
        Changed();
    }

    /// <summary>What was chosen before, as far as it is still there.</summary>
    public void Choose(List<long> gears)
    {
        Selection.AddRange(gearList.Where(gear => gears.Contains(gear.sn)));
        Changed();
    }

    void RefreshSellGearItems()
    {
        ShowForChoice(CheckSellPossible);
        _rootSellPanel!.SetSellGearListCount(gearList.Count);
    }

    /// <summary>Only good options leave anything.</summary>
    void RefreshDismantleGearItems()
    {
        ShowForChoice(gear => CheckSellPossible(gear) && gear.Options.Exists(option => option?.IsMaxRarity == true));
        _rootSellPanel!.SetDismantleGearListCount(gearList.Count);
    }

    bool CheckSellPossible(GearItem gear) => gear.Rarity != (int)Rarity.OmegaFusion && !_exceptGearSNList.Contains(gear.sn);

    /// <summary>The least valuable first.</summary>
    void ShowForChoice(Func<GearItem, bool> isPossible)
    {
        SetGearList([.. GameItemManager.GetGearsForSell(GearItemType.GLOVE, GearItemType.ARMOR).Where(isPossible)
            .OrderBy(gear => gear.Rarity).ThenBy(gear => gear.level).ThenBy(gear => gear.id)]);
        Selection.RemoveAll(gear => !gearItemIndices.ContainsKey(gear.sn));
        Show(scrollview, gearList.Count);
        Changed();
    }

    void UpdateSelectGearItem(GearItem gear)
    {
        var isChosen = !Selection.Remove(gear);
        if (isChosen)
            Selection.Add(gear);
        Changed();
        Sounds.Play(isChosen ? _strUpSound : _strDownSound);
    }

    void ResetRaritySelectButton()
    {
        foreach (var button in raritySelectButtons)
        {
            button.Bind(OnToggleSelectRarity);
            button.SetToggle(false, 0);
        }
    }

    void OnToggleSelectRarity(UIGearRaritySelectButton button)
    {
        if (!gearList.Exists(gear => gear.Rarity == (int)button.rarity))
            "FeedbackToast_UnSelectGrade".ShowToast();
        else if (_isDecompositionMenu)
            SelectAllRarityForDismantle(button.rarity, !button.GetToggle());
        else
            SelectAllRarityForSell(button.rarity, !button.GetToggle());
        Changed();
    }

    void SelectAllRarityForSell(Rarity rarity, bool select) => SelectAllRarity(_sellGearList, rarity, select);

    void SelectAllRarityForDismantle(Rarity rarity, bool select) => SelectAllRarity(_decompositionGearList, rarity, select);

    void SelectAllRarity(List<GearItem> selection, Rarity rarity, bool select)
    {
        selection.RemoveAll(gear => gear.Rarity == (int)rarity);
        if (!select)
            return;

        selection.AddRange(gearList.Where(gear => gear.Rarity == (int)rarity));
        selection.ForEach(NotificationManager.Equipments.Reset);
    }

    void Changed()
    {
        scrollview.RefreshAll();
        Array.ForEach(raritySelectButtons, button => button.UpdateRaritySelectButton(gearList, Selection));
        if (_isDecompositionMenu)
            _rootSellPanel!.OnChangeDecompositionCost(_decompositionCostOCoin);
        else
            _rootSellPanel!.OnChangeSellCost(_sellCostGold);
    }
}
