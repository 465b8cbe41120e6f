namespace Game.Features.Gear.Work;

/// <summary>A whole legendary set, fully grown, becomes one pair of omega gloves. One of the three hands its options on.</summary>
public sealed class UIGearOverFusionPanel : UIPanelActivity
{
    /// <summary>What the screen begins with: a piece of a set, or what the set becomes.</summary>
    public static readonly IntentKey<int> INTENT_TARGET_GEAR_ID = new(), INTENT_TARGET_RESULT_GEAR_ID = new();

    readonly Dictionary<int, GearItem> _selectedItemList = [];
    int _currentPageIndex;
    long _selectedInheritGearSn, _targetSn;

    public UIGearListItem _result = null!;
    public UILabel _resultName = null!;
    public UILabelHelper _page = null!;

    /// <summary>What the set needs, in the order of the recipe.</summary>
    public GearOverFusionItem[] _gearFusionItemList = [];
    public UIGearGrid _grid = null!;
    public UIGearOptionContainer _inheritOptionUIObj = null!;
    public SceneObject _inheritHint = null!;
    public UIGearMaterialUpgrade _gearMatieral = null!, _inheritMaterial = null!;

    /// <summary>Says that the second material is for the options, or that they go over for free.</summary>
    public UILabel _forOptions = null!;
    public UICustomButton _priceBtn = null!;

    static List<GearSetCombineData> Recipes => GearSetTable.Instance.GearSetCombineList;

    GearSetCombineData _targetGearSetData => Recipes[_currentPageIndex];

    GearItemData? _resultGearItemData => GearItemTable.Instance.Get(_targetGearSetData.resultGearID);

    /// <summary>What it takes to hand options on.</summary>
    static int _requireItemId => GameCustomTable.Instance.GetIntValue("GearCombine_SubOption_Inherit_MaterialID");

    static int _requireItemValue => GameCustomTable.Instance.GetIntValue("GearCombine_SubOption_Inherit_MaterialValue");

    static UpgradeMaterialData _requiredItem => new(_requireItemId, _requireItemValue);

    /// <summary>Both may be the same.</summary>
    List<UpgradeMaterialData> Materials =>
    [
        .. new[] { new UpgradeMaterialData(_targetGearSetData.MaterialItem.itemId, _targetGearSetData.MaterialItem.value), _requiredItem }
            .GroupBy(material => material.MaterialId).Select(same => new UpgradeMaterialData(same.Key, same.Sum(material => material.Count))),
    ];

    bool HasAllMaterials => Materials.TrueForAll(UIGearMaterialUpgrade.IsThere);

    bool HasAllPieces => _selectedItemList.Count == _targetGearSetData.MaterialGearItemIDList.Count;

    public override void HandleContext(Intent it)
    {
        _targetSn = it.Get(UIGearDetailView.TARGET_GEAR)?.sn ?? 0;
        var piece = it.Get(INTENT_TARGET_GEAR_ID) is > 0 and var named ? named : it.Get(UIGearDetailView.TARGET_GEAR)?.id ?? 0;
        _currentPageIndex = Math.Max(0, Recipes.FindIndex(recipe => recipe.MaterialGearItemIDList.Contains(piece) || recipe.resultGearID == it.Get(INTENT_TARGET_RESULT_GEAR_ID)));
    }

    public override IBackup Backup() => new BackupData(_currentPageIndex, _targetSn, [.. _selectedItemList.Values.Select(gear => gear.sn)], _selectedInheritGearSn);

    /// <summary>Whoever comes back finds his page, and what he chose, as far as it can still go in.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is not BackupData before)
            return;

        (_currentPageIndex, _targetSn, _selectedInheritGearSn) = (before.Page, before.Target, before.Heir);
        _selectedItemList.Clear();
        foreach (var gear in before.Pieces.Select(GameItemManager.GetGearItemFromSn).OfType<GearItem>().Where(IsUpgradable))
            _selectedItemList[gear.id] = gear;
        if (!_selectedItemList.Values.Any(piece => piece.sn == _selectedInheritGearSn))
            ResetInheritGear();
        Refresh();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        GearBoxer.Look();
        RefreshPageState();
    }

    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }

    public void OnClickGearMetiralPopup() => UIGearGradeUpMaterialPopup.Show();

    public void MovePageLeft() => Turn(-1);

    public void MovePageRight() => Turn(1);

    public override void Refresh()
    {
        RefreshResultOverFusion();
        RefreshMaterialGearItems();
        RefreshMyInventory();
        RefreshInheritGear();
        var (material, count) = (_targetGearSetData.MaterialItem.itemId, _targetGearSetData.MaterialItem.value);
        _gearMatieral.Show(new(material, count));
        // The options may take more of the same.
        _inheritMaterial.Show(_requireItemValue > 0 ? _requiredItem : null, elsewhere: material == _requireItemId ? count : 0);
        _forOptions.SetTextWithId(_requireItemValue > 0 ? "Scene_OmegaOverFusion_ForOptions" : "Button_OmegaOverFusion_FreePhrchase");
        RefreshButton();
    }

    void RefreshResultOverFusion()
    {
        _result.Init(_resultGearItemData, GearBoxer.Id);
        _result.onClick = _ => UIPopupShortcut.ShowGearDetailPopup(_resultGearItemData, onlyThis: true);
        _resultName.SetTextWithId(_resultGearItemData?.nameID ?? "");
        _page.DoRefresh([_currentPageIndex + 1, Recipes.Count]);
    }

    void RefreshMaterialGearItems()
    {
        for (var i = 0; i < _gearFusionItemList.Length; i++)
        {
            var id = _targetGearSetData.MaterialGearItemIDList[i];
            var gear = _selectedItemList.GetValueOrDefault(id);
            _gearFusionItemList[i].Show(id, gear, gear != null && IsInheritable(gear), _selectedInheritGearSn, OnClickToggleItem);
        }
    }

    /// <summary>What can go in stands first.</summary>
    void RefreshMyInventory()
    {
        List<GearItem> inventory = [.. QuorinsInventory.GetOwnedGears(gear => _targetGearSetData.MaterialGearItemIDList.Contains(gear.id))
            .OrderByDescending(IsUpgradable).ThenByDescending(gear => gear.level)];
        _grid.closedBy = WhyNot;
        _grid.Show(inventory, gear => _selectedItemList.ContainsValue(gear), OnClickItem);
    }

    /// <summary>What the result takes over from the piece that was chosen for it.</summary>
    void RefreshInheritGear()
    {
        var heir = _selectedItemList.Values.FirstOrDefault(gear => gear.sn == _selectedInheritGearSn);
        (_inheritOptionUIObj.sceneObject.active, _inheritHint.active) = (heir != null, heir == null);
        if (heir != null && _resultGearItemData is { } row)
            _inheritOptionUIObj.Set(heir, row, GearBoxer.Id);
    }

    void RefreshButton() => _priceBtn.isEnabled = HasAllPieces && HasAllMaterials && _selectedInheritGearSn != 0;

    /// <summary>Tells what is missing, and for a material where to get it.</summary>
    public void OnClickDisableOverfusion()
    {
        (HasAllPieces && HasAllMaterials ? "FeedbackToast_OverFusion_OptionTakeOver" : "FeedbackToast_OverFusion_NotMaterial").ShowToast();
        if (HasAllPieces)
            UIGearMaterialUpgrade.LeadToMissing(Materials);
    }

    void ResetInheritGear() => _selectedInheritGearSn = 0;

    public void OnClickRequestOverFusion() =>
        UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_OverFusion_Title"), StringTable.Instance.GetItem("Popup_OverFusion_Desc"), eCommonPopupType.YES_NO, Request,
            textYes: StringTable.Instance.GetItem("Scene_OmegaOverFusion_Button"));

    /// <summary>Whatever the order of the clicks, each punch goes to its place.</summary>
    void Request()
    {
        var pieces = _targetGearSetData.MaterialGearItemIDList.ConvertAll(id => _selectedItemList[id]);
        List<GearItem> heirFirst = [.. pieces.OrderByDescending(gear => gear.sn == _selectedInheritGearSn)];
        GameItemService.RequestGearOverFusion(_targetGearSetData.ID, pieces[0].sn, pieces[1].sn, pieces[2].sn, _selectedInheritGearSn,
            (result, fused) => GameItemManager.Told(() => UIGearExchangeResultPopup.Show(fused!, heirFirst))(result));
    }

    /// <summary>Each page begins with the pieces that can go in, the one that the player came with before others like it, and the best options.</summary>
    void RefreshPageState()
    {
        _selectedItemList.Clear();
        foreach (var id in _targetGearSetData.MaterialGearItemIDList)
            if ((QuorinsInventory.FindAll(id) ?? []).OfType<GearItem>().Where(IsUpgradable).OrderByDescending(gear => gear.sn == _targetSn).FirstOrDefault() is { } gear)
                _selectedItemList[id] = gear;
        _selectedInheritGearSn = _selectedItemList.Values.Where(IsInheritable).MaxBy(gear => gear.Options.Sum(option => option?.Rarity ?? 0))?.sn ?? 0;
        Refresh();
    }

    void Turn(int pages)
    {
        _currentPageIndex = (_currentPageIndex + pages + Recipes.Count) % Recipes.Count;
        RefreshPageState();
    }

    void OnClickItem(GearItem gear)
    {
        if (!IsUpgradable(gear))
        {
            (gear.IsMaxLevel ? "FeedbackToast_OverFusion_Worn" : "FeedbackToast_OverFusion_NotGrown").ShowToast();
            return;
        }

        if (_selectedItemList.GetValueOrDefault(gear.id) == gear)
            _selectedItemList.Remove(gear.id);
        else
            _selectedItemList[gear.id] = gear;
        if (!_selectedItemList.Values.Any(piece => piece.sn == _selectedInheritGearSn))
            ResetInheritGear();
        Refresh();
    }

    void OnClickToggleItem(GearItem gear)
    {
        if (!IsInheritable(gear))
        {
            "FeedbackToast_OverFusion_Inherit_fail".ShowToast();
            return;
        }

        if (_selectedInheritGearSn == gear.sn)
            ResetInheritGear();
        else
            _selectedInheritGearSn = gear.sn;
        Refresh();
    }

    /// <summary>The result has room for its options.</summary>
    bool IsInheritable(GearItem gear) => GameCustomTable.Instance.FindOne("GearCombine_SubOption_Inherit_Isable")?.GetBool() == true
        && _resultGearItemData is { } result && gear.GearItemData is { } row
        && result.GetSubOptionCount() >= row.GetSubOptionCount() && result.gearItemType == row.gearItemType;

    static bool IsUpgradable(GearItem gear) => WhyNot(gear) == null;

    /// <summary>The key of a word for what keeps a piece out; none when it can go in.</summary>
    static string? WhyNot(GearItem gear) => !gear.IsMaxLevel ? "Scene_OmegaOverFusion_Label_Locked" : gear.NotMaterial ? "Scene_Gear_Label_Kept"
        : AccountDataManager.UserData?.IsAnyEquipGear(gear.sn) != false ? "Common_Label_Equipment"
        : ClanManager.instance.IsEquippedClanDefenseGlove(gear.sn) ? "Scene_Clan_GlovePage_ClanDefenceStripe" : null;

    sealed record BackupData(int Page, long Target, List<long> Pieces, long Heir) : IBackup;
}
