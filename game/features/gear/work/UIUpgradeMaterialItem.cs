namespace Game.Features.Gear.Work;

/// <summary>A place for what the mill takes or gives. Where any of several materials will do, there is one place, and a button for the next of them.</summary>
public abstract class UIUpgradeMaterialItem : SceneComponent
{
    int _indicatorIndex, _needMaterialCount;
    OmegaMaterialCraftData? _craftData;
    List<CraftingItemData> _materialList = [];
    Action? _callBack;

    public UIGearMaterialUpgrade _materialItem = null!;
    public SceneObject _changeMaterialButton = null!;

    /// <summary>A dot for each that would do.</summary>
    public UIGearTopRankingListPageNumberToggle[] _indicatorList = [];

    /// <summary>What stands here for a single piece; none while the place is hidden.</summary>
    [Runtime] public CraftingItemData? CraftingData { get; private set; }

    /// <param name="index">Of the place: the first of several that would do, else one of those that are all needed.</param>
    /// <param name="callback">Called after the player took another.</param>
    public void SetMaterialUI(OmegaMaterialCraftData craftData, int needCount, int index, Action callback)
    {
        if (_craftData?.itemID != craftData.itemID)
            _indicatorIndex = 0;
        (_craftData, _needMaterialCount, _callBack) = (craftData, needCount, callback);
        (_materialList, var isSwapable) = MaterialsOf(craftData);
        CraftingData = isSwapable && index > 0 ? null : _materialList.ElementAtOrDefault(isSwapable ? _indicatorIndex : index);
        sceneObject.active = CraftingData != null;
        _changeMaterialButton.active = isSwapable;
        for (var i = 0; i < _indicatorList.Length; i++)
        {
            _indicatorList[i].sceneObject.active = isSwapable && i < _materialList.Count;
            _indicatorList[i].IsPageNumberToggleOn = i == _indicatorIndex;
        }

        if (CraftingData is { } material)
            RefreshMaterialUI(material.itemId, material.value * _needMaterialCount);
    }

    public void OnClickChangeResultMaterial()
    {
        _indicatorIndex = (_indicatorIndex + 1) % _materialList.Count;
        _callBack?.Invoke();
    }

    protected abstract (List<CraftingItemData> materials, bool isSwapable) MaterialsOf(OmegaMaterialCraftData craftData);

    protected abstract void RefreshMaterialUI(int itemId, int count);
}

/// <summary>What goes into the mill, and how much of it is there.</summary>
public sealed class UIProductionBaseItem : UIUpgradeMaterialItem
{
    protected override (List<CraftingItemData> materials, bool isSwapable) MaterialsOf(OmegaMaterialCraftData craftData) => (craftData.MaterialItemList, craftData.IsMaterialSwappable);

    protected override void RefreshMaterialUI(int itemId, int count) => _materialItem.Show(new(itemId, count));
}

/// <summary>What comes out of something that is taken apart.</summary>
public sealed class UIDecompositionMaterialItem : UIUpgradeMaterialItem
{
    protected override (List<CraftingItemData> materials, bool isSwapable) MaterialsOf(OmegaMaterialCraftData craftData) => (craftData.DismantleItemList, craftData.IsDismantleSwappable);

    protected override void RefreshMaterialUI(int itemId, int count) => _materialItem.ShowGain(itemId, count);
}
