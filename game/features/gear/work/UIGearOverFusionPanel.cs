namespace Game.Features.Gear.Work;

/// <summary>A whole legendary set, fully grown, becomes one pair of omega gloves. One of the three hands its options on.</summary>
public sealed class UIGearOverFusionPanel : UIPanelActivity
{
    /// <summary>What the screen begins with: a piece of a set, or what the set becomes.</summary>
    public static readonly IntentKey<int> INTENT_TARGET_GEAR_ID = new(), INTENT_TARGET_RESULT_GEAR_ID = new();

    readonly Dictionary<int, GearItem> _selected = [];
    int _currentPageIndex;
    long _selectedInheritGearSn;
    List<GearItem> _inventory = [];

    public UIGearListItem _result = null!;
    public UILabel _resultName = null!;
    public UILabelHelper _page = null!;

    /// <summary>What the set needs, in the order of the recipe.</summary>
    public GearOverFusionItem[] _gearFusionItemList = [];
    public UIGearGrid _grid = null!;
    public UIGearOptionContainer _inheritOptions = null!;
    public SceneObject _inheritHint = null!;
    public UIGearMaterialUpgrade _gearMatieral = null!, _inheritMaterial = null!;

    static List<GearSetCombineData> Recipes => GearSetTable.Instance.GearSetCombineList;

    GearSetCombineData Recipe => Recipes[_currentPageIndex];

    static UpgradeMaterialData InheritPrice =>
        new(GameCustomTable.Instance.GetIntValue("GearCombine_SubOption_Inherit_MaterialID"), GameCustomTable.Instance.GetIntValue("GearCombine_SubOption_Inherit_MaterialValue"));

    public override void HandleContext(Intent it)
    {
        var piece = it.Get(INTENT_TARGET_GEAR_ID) is > 0 and var named ? named : it.Get(UIGearDetailView.TARGET_GEAR)?.id ?? 0;
        _currentPageIndex = Math.Max(0, Recipes.FindIndex(recipe => recipe.MaterialGearItemIDList.Contains(piece) || recipe.resultGearID == it.Get(INTENT_TARGET_RESULT_GEAR_ID)));
    }

    public override void OnEnter()
    {
        base.OnEnter();
        GearBoxer.Look();
        Open();
    }

    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }

    public void OnGearMaterial() => UIGearGradeUpMaterialPopup.Show();

    public void MovePageLeft() => Turn(-1);

    public void MovePageRight() => Turn(1);

    public override void Refresh()
    {
        var recipe = Recipe;
        var row = GearItemTable.Instance.Get(recipe.resultGearID);
        _result.Init(row, GearBoxer.Id);
        _result.onClick = _ => UIPopupShortcut.ShowGearDetailPopup(row, onlyThis: true);
        _resultName.SetTextWithId(row?.nameID ?? "");
        _page.DoRefresh([_currentPageIndex + 1, Recipes.Count]);
        for (var i = 0; i < _gearFusionItemList.Length; i++)
        {
            var id = recipe.MaterialGearItemIDList[i];
            _gearFusionItemList[i].Show(id, _selected.GetValueOrDefault(id), _selectedInheritGearSn, OnClickToggleItem);
        }

        _inventory = [.. (QuorinsInventory.GetItems(GameItemCategory.GEAR) ?? []).OfType<GearItem>().Where(gear => recipe.MaterialGearItemIDList.Contains(gear.id))
            .OrderByDescending(IsUpgradable).ThenByDescending(gear => gear.level)];
        _grid.closedBy = gear => IsUpgradable(gear) ? null : gear.IsMaxLevel ? "Common_Label_Equipment" : "Scene_OmegaOverFusion_Label_Locked";
        _grid.Show(_inventory, gear => _selected.ContainsValue(gear), OnClickItem);
        var heir = _selected.Values.FirstOrDefault(gear => gear.sn == _selectedInheritGearSn);
        (_inheritOptions.sceneObject.active, _inheritHint.active) = (heir != null, heir == null);
        if (heir != null && row != null)
            _inheritOptions.Set(heir, row, GearBoxer.Id);
        _gearMatieral.Show(new(recipe.MaterialItem.itemId, recipe.MaterialItem.value));
        _inheritMaterial.Show(InheritPrice);
    }

    public void OnClickRequestOverFusion()
    {
        var recipe = Recipe;
        var needed = new[] { new UpgradeMaterialData(recipe.MaterialItem.itemId, recipe.MaterialItem.value), InheritPrice }.GroupBy(material => material.MaterialId);
        if (_selected.Count < recipe.MaterialGearItemIDList.Count || !needed.All(same => QuorinsInventory.GetItemCount(same.Key) >= same.Sum(material => material.Count)))
            "FeedbackToast_OverFusion_NotMaterial".ShowToast();
        else if (_selectedInheritGearSn == 0)
            "FeedbackToast_OverFusion_OptionTakeOver".ShowToast();
        else
            UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_OverFusion_Title"), StringTable.Instance.GetItem("Popup_OverFusion_Desc"), eCommonPopupType.YES_NO, Request);
    }

    /// <summary>Whatever the order of the clicks, each punch goes to its place.</summary>
    void Request()
    {
        var pieces = Recipe.MaterialGearItemIDList.ConvertAll(id => _selected[id]);
        List<GearItem> heirFirst = [.. pieces.OrderByDescending(gear => gear.sn == _selectedInheritGearSn)];
        GameItemService.RequestGearOverFusion(Recipe.ID, pieces[0].sn, pieces[1].sn, pieces[2].sn, _selectedInheritGearSn,
            (result, fused) => GameItemManager.Told(() => UIGearExchangeResultPopup.Show(fused!, heirFirst))(result));
    }

    /// <summary>Each page begins with the pieces that can go in, and the best options.</summary>
    void Open()
    {
        _selected.Clear();
        foreach (var id in Recipe.MaterialGearItemIDList)
            if ((QuorinsInventory.FindAll(id) ?? []).OfType<GearItem>().FirstOrDefault(IsUpgradable) is { } gear)
                _selected[id] = gear;
        _selectedInheritGearSn = _selected.Values.Where(IsInheritable).MaxBy(gear => gear.Options.Sum(option => option?.Rarity ?? 0))?.sn ?? 0;
        Refresh();
    }

    void Turn(int pages)
    {
        _currentPageIndex = (_currentPageIndex + pages + Recipes.Count) % Recipes.Count;
        Open();
    }

    void OnClickItem(GearItem gear)
    {
        if (!IsUpgradable(gear))
        {
            (gear.IsMaxLevel ? "FeedbackToast_OverFusion_Worn" : "FeedbackToast_OverFusion_NotGrown").ShowToast();
            return;
        }

        if (_selected.GetValueOrDefault(gear.id) == gear)
            _selected.Remove(gear.id);
        else
            _selected[gear.id] = gear;
        if (!_selected.Values.Any(piece => piece.sn == _selectedInheritGearSn))
            _selectedInheritGearSn = 0;
        Refresh();
    }

    void OnClickToggleItem(GearItem gear)
    {
        if (!IsInheritable(gear))
        {
            "FeedbackToast_OverFusion_Inherit_fail".ShowToast();
            return;
        }

        _selectedInheritGearSn = _selectedInheritGearSn == gear.sn ? 0 : gear.sn;
        Refresh();
    }

    /// <summary>The result has room for its options.</summary>
    bool IsInheritable(GearItem gear) => GameCustomTable.Instance.FindOne("GearCombine_SubOption_Inherit_Isable")?.GetBool() == true
        && GearItemTable.Instance.Get(Recipe.resultGearID) is { } result && gear.GearItemData is { } row
        && result.GetSubOptionCount() >= row.GetSubOptionCount() && result.gearItemType == row.gearItemType;

    static bool IsUpgradable(GearItem gear) => gear is { IsMaxLevel: true, NotMaterial: false } && AccountDataManager.UserData?.IsAnyEquipGear(gear.sn) == false;
}

/// <summary>A place for one piece of the set. The chosen one may hand its options on.</summary>
public sealed class GearOverFusionItem : SceneComponent
{
    GearItem? _gear;
    Action<GearItem>? _onToggle;

    public UIGearListItem _gearIcon = null!;
    public SceneObject _toggle = null!, _isHeir = null!;

    public void Show(int gearId, GearItem? gear, long heir, Action<GearItem> onToggle)
    {
        (_gear, _onToggle) = (gear, onToggle);
        if (gear != null)
            _gearIcon.Init(gear, GearBoxer.Id, 1, showWearer: false, null);
        else
        {
            _gearIcon.Init(GearItemTable.Instance.Get(gearId), GearBoxer.Id);
            _gearIcon.SetGrey(true);
        }

        (_toggle.active, _isHeir.active) = (gear != null, gear != null && gear.sn == heir);
    }

    public void OnClickToggle() => _onToggle?.Invoke(_gear!);
}
