namespace Game.Features.Gear.Catalogue;

/// <summary>
/// A piece of gear in full over the list in which it stands, so that nobody uses up, sells or wears what he has not read: its level, its
/// options as they are, its potentials, and whether it is kept.
/// </summary>
public sealed class UIGearDetailPopup : UIPopupActivity
{
    public const string NAME = "GearDetailPopup";

    public static readonly IntentKey<GearItem> ITEM = new();
    public static readonly IntentKey<int> CHARACTER_ID = new();

    GearItem? item;

    public UIGearListItem gearItem = null!;
    public UILabel labelTitle = null!, labelDesc = null!, _kind = null!;
    public UILabel gearLevelText = null!;
    public UILabelHelper _exp = null!;
    public ProgressBar _expBar = null!;
    public UIGearOptionContainer gearOptionView = null!;
    public UIGearPotentialView _gearPotentialView = null!;
    public UIGearUnlockedOption _gearUnlockOption = null!;

    /// <summary>Keeps it from being used up.</summary>
    public UIToggle _lockButton = null!;
    public SceneObject _keep = null!;

    public override void OnCreate(Intent it)
    {
        item = it.Get(ITEM);
        if (item is { GearItemData: { } row } gear)
            InitWithItem(gear, row, it.Get(CHARACTER_ID));
        else
            OnCancel();
    }

    public override void OnClose()
    {
    }

    /// <summary>Bound to the box. A refusal takes the tick back.</summary>
    public void OnChangeMaterialSelection()
    {
        if (item is not { } gear || _lockButton.value == gear.NotMaterial)
            return;

        GameItemService.RequestGearNotMaterial(gear.sn, _lockButton.value, (result, changed) =>
        {
            if (changed != null)
                UIPanelManager.instance.TellCurrent<UIGearListItem>(tile => tile.OnRefreshGearItem(changed));
            item = changed ?? gear;
            if (!isGone)
                _lockButton.value = item.NotMaterial;
        });
    }

    /// <summary>To the piece among the player's own.</summary>
    public void GotoUpgrade()
    {
        OnCancel();
        GameManager.Goto("GearManagementMode", new() { { UIGearManagementPanel.ItemSn, item!.sn } });
    }

    void InitWithItem(GearItem gear, GearItemData row, int charId)
    {
        var most = (int)ConstantTable.Instance[ConstantsType.GloveUpgradeMaxExp];
        var exp = gear.IsMaxLevel ? most : gear.Exp;
        gearItem.Init(gear, charId, 1, showWearer: true, null);
        labelTitle.SetTextWithId(row.nameID);
        labelDesc.SetTextWithId(row.descID);
        _kind.text = GearTexts.Kind(row);
        gearLevelText.text = GearTexts.Level(gear, charId);
        _exp.DoRefresh([exp, most]);
        _expBar.value = exp / (float)most;
        gearOptionView.Set(gear, charId);
        _gearUnlockOption.Set(gear);
        _gearPotentialView.sceneObject.active = _gearPotentialView.Init(row) && row.rarity < (int)Rarity.OverPower;
        _keep.active = GameItemManager.GetGearItemFromSn(gear.sn) != null;
        _lockButton.value = gear.NotMaterial;
    }
}
