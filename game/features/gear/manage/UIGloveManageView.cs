namespace Game.Features.Gear.Manage;

/// <summary>What the player may do with a piece that he looks at: keep it, sell it, find more of it, and whether it can grow; if not, why.</summary>
public sealed class UIGloveManageView : SceneComponent
{
    /// <summary>Whether a piece can grow, and what keeps it from that.</summary>
    enum eUpgradeState
    {
        impossible = 0, possible, upgrade_disable, upgrade_material = 5, combine_disable = 9, combine_rarity,
    }

    static readonly Dictionary<eUpgradeState, (string title, string text)> _failGuides = new()
    {
        [eUpgradeState.upgrade_disable] = ("Popup_GlovesUpgrade_FailGuide_Title", "Popup_GlovesUpgrade_FailGuide_Desc"),
        [eUpgradeState.upgrade_material] = ("Popup_GlovesUpgrade_FailGuide_Title", "Popup_GlovesUpgradeMeterialNone_Desc"),
        [eUpgradeState.combine_disable] = ("Popup_GlovesConvert_FailGuide_Title", "Popup_GlovesConvert_FailGuide_Desc"),
        [eUpgradeState.combine_rarity] = ("Popup_GlovesConvert_FailGuide_Title", "Popup_GlovesConvertGuide_Des_MaxRarity"),
    };

    eUpgradeState _state;

    public UIToggle _notMaterial = null!;
    public SceneObject _sellButton = null!;

    /// <summary>In place of the main button, where nothing will ever come after this.</summary>
    public UILabel _growthHint = null!;

    [Runtime] public GearItem? glove { get; private set; }

    /// <summary>Something lacks that the player can get: the button tells what.</summary>
    public bool IsPossible => _state == eUpgradeState.possible;

    public bool CanEverGrow => _state is eUpgradeState.possible or eUpgradeState.upgrade_material;

    /// <param name="isWorn">By anybody: then it isn't for sale.</param>
    /// <param name="next">How it would grow.</param>
    public void OnShow(GearItem gear, bool isWorn, UIGearDetailView.eGloveStatus next)
    {
        glove = gear;
        _notMaterial.value = gear.NotMaterial;
        _sellButton.active = !isWorn && !ClanManager.instance.IsEquippedClanDefenseGlove(gear.sn) && gear.Rarity != (int)Rarity.OmegaFusion
            && UIGearSellPanel.BringsAnything(gear);
        _state = next switch
        {
            UIGearDetailView.eGloveStatus.Upgrade => CheckUpgrade(gear),
            UIGearDetailView.eGloveStatus.Exchange => CheckCombine(gear),
            _ => eUpgradeState.possible,
        };
        _growthHint.text = CanEverGrow ? "" : StringTable.Instance.GetItem(_failGuides[_state].text);
    }

    /// <summary>Bound to the box that keeps a piece from being used up. A refusal takes the tick back.</summary>
    public void OnChangeMaterialSelection()
    {
        if (glove is not { } gear || _notMaterial.value == gear.NotMaterial)
            return;

        GameItemService.RequestGearNotMaterial(gear.sn, _notMaterial.value, (result, changed) =>
        {
            if (changed != null)
            {
                UIPanelManager.instance.TellCurrent<IShowsGear>(item => item.OnRefreshGearItem(changed));
                return;
            }

            UIPopupShortcut.CreateServerRequestFailed(result);
            if (!isGone && glove?.sn == gear.sn)
                _notMaterial.value = gear.NotMaterial;
        });
    }

    /// <summary>This one alone. Nobody sells what every boxer starts with.</summary>
    public void OnClickSell()
    {
        if (glove!.id == GameItemManager.DefaultGlove)
            UIPopupUtil.ShowCommonPopupWithStringID("Popup_GlovesSellFail_Title_21001", "Popup_GlovesSellFail_Des_21001", isOK: true, null);
        else
        {
            UIGearSellPanel.Sell([glove], price =>
            {
                Sounds.Play("Global_UI_GearBreak");
                ToastCommonRewardIcon.Create([UIGearSellPanel.Gain(price)]).ShowCommonRewardIcon();

                // He may have tried them on.
                if (!isGone && sceneObject.isShown)
                    UIGloveShopTap.OnApplyClanGearItem();
                UIPanelManager.instance.TellCurrent<UIPanelActivity>(panel => panel.Refresh());
            });
        }
    }

    /// <summary>Where more of the same comes from. Some gear can't be got, but only made.</summary>
    public void OnEquipInfoClick()
    {
        if (glove?.GearItemData is { } row && ItemObtainRouteTable.Instance.GetItemObtainRouteData(row.itemID) == null)
            UIPopupUtil.ShowCommonPopupWithStringID("Popup_GlovesGainPath_Title", row.acquisitionPath, isOK: true, null);
        else
            UIPopupShortcut.ShowMaterialDetailPopup(glove?.GearItemData);
    }

    /// <summary>Bound to the main button while it is pale.</summary>
    public void FailPopupMessage()
    {
        if (_failGuides.TryGetValue(_state, out var why))
            UIPopupUtil.ShowCommonPopupWithStringID(why.title, why.text, isOK: true, null);
    }

    /// <summary>Up to the last grade it takes other gear in.</summary>
    static eUpgradeState CheckUpgrade(GearItem gear) => gear.GearItemData is not { } row ? eUpgradeState.impossible
        : row.IsDisableUpgrade(DisableUpgrade.DisableLevelup) ? eUpgradeState.upgrade_disable
        : gear.Rarity < (int)Rarity.OverPower && !GameItemManager.GetGearsForSell(gear.GearType).Exists(other => other.sn != gear.sn) ? eUpgradeState.upgrade_material
        : eUpgradeState.possible;

    static eUpgradeState CheckCombine(GearItem gear) => gear.GearItemData is not { } row ? eUpgradeState.impossible
        : row.GradeUpID == 0 ? eUpgradeState.combine_rarity
        : row.IsDisableUpgrade(DisableUpgrade.DisableCombine) ? eUpgradeState.combine_disable : eUpgradeState.possible;
}
