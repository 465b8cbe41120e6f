namespace Game.Features.Gear.Pieces;

/// <summary>A material that something takes, and how much of it is there.</summary>
public sealed class UIGearMaterialUpgrade : SceneComponent
{
    const string stringIdAvailable = "Scene_GearRenovate_MaterialCount_Available", stringIdShortage = "Scene_GearRenovate_MaterialCount_Unavailable";

    GameItemData? _row;

    public UIGearMaterial materialItem = null!;
    public UILabel _name = null!;
    public UILabelHelper labelCount = null!;
    public SceneObject _there = null!;
    public UICommonToolTipHelper _about = null!;

    public static bool IsThere(UpgradeMaterialData material) => QuorinsInventory.GetItemCount(material.MaterialId) >= material.Count;

    /// <summary>Tells where to get the first material that is missing; false if all are there.</summary>
    public static bool LeadToMissing(List<UpgradeMaterialData>? materials)
    {
        var missing = materials?.Find(material => !IsThere(material));
        UIPopupShortcut.ShowMaterialDetailPopup(GameItemTable.Instance.GetItemData(missing?.MaterialId ?? 0));
        return missing != null;
    }

    /// <summary>Hidden for none.</summary>
    /// <param name="elsewhere">So many of the player's go into something else at the same time.</param>
    public void Show(UpgradeMaterialData? material, int elsewhere = 0)
    {
        if (!ShowItem(material?.MaterialId ?? 0) || material == null)
            return;

        var left = Math.Max(0, QuorinsInventory.GetItemCount(material.MaterialId) - elsewhere);
        _there.active = left >= material.Count;
        labelCount.SetTextWithId(_there.active ? stringIdAvailable : stringIdShortage, [left, material.Count]);
    }

    /// <summary>Something that comes, not goes.</summary>
    public void ShowGain(int itemId, int count)
    {
        if (!ShowItem(itemId))
            return;

        labelCount.SetTextWithId("Common_Plus", [count]);
        _there.active = false;
    }

    /// <summary>Tells where to get more.</summary>
    public void OnClickMaterial() => UIPopupShortcut.ShowMaterialDetailPopup(_row);

    protected override void Created() => _about.Explain(() => _row);

    bool ShowItem(int itemId)
    {
        _row = GameItemTable.Instance.GetItemData(itemId);
        sceneObject.active = _row != null;
        if (_row == null)
            return false;

        if (_row is GearMaterialData material)
            materialItem.Set(material, null);
        else
            materialItem._itemSprite.SetSprite(_row.iconName);
        _name.SetTextWithId(_row.nameID);
        return true;
    }
}
