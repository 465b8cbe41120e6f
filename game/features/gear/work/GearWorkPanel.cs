namespace Game.Features.Gear.Work;

/// <summary>A screen that changes one piece of gear.</summary>
public abstract class GearWorkPanel : GearPanel
{
    long _sn;

    public UIGearListItem _piece = null!;
    public UILabel _name = null!, _kind = null!;

    /// <summary>As it is in the inventory now; none once it became another.</summary>
    protected GearItem? Gear => GameItemManager.GetGearItemFromSn(_sn);

    public override void HandleContext(Intent it)
    {
        if (it.Get(UIGearDetailView.TARGET_GEAR) is { } gear)
            _sn = gear.sn;
    }

    public override void Refresh()
    {
        if (Gear is not { GearItemData: { } row } gear)
            return;

        _piece.Init(gear, GearBoxer.Id, 1, showWearer: true, null);
        _name.SetTextWithId(row.nameID);
        _kind.text = GearTexts.Kind(row);
        ShowGear(gear, row);
    }

    protected abstract void ShowGear(GearItem gear, GearItemData row);

    /// <summary>Goes on with the piece that this one became.</summary>
    protected void Follow(GearItem gear)
    {
        _sn = gear.sn;
        if (!isGone && sceneObject.isShown)
            Refresh();
    }

    /// <summary>How gear grows is a large table, which the game reads only here.</summary>
    protected void LoadGrowth()
    {
        if (GearUpgradeTable.Items.Count == 0)
        {
            ContainerLoader.instance.Load(GearUpgradeTable.Instance, () =>
            {
                if (!isGone && sceneObject.isShown)
                    Refresh();
            });
        }
    }

    /// <summary>Shows what a piece has become, and goes on with it: where nothing is left to do here, among all gear.</summary>
    protected void ShowBecome(GearItem old, GearItem gear)
    {
        GearBoxer.Piece = gear.sn;
        GearPotentialPowerManager.instance.CheckAllOpeningPotentialOptionsPossible();
        UIPopupUtil.ShowGloveResultPopup(new() { { UIGloveResultPopup.MAIN_GLOVE, gear }, { UIGloveResultPopup.SUB_GLOVE, old } }, GameManager.OnBackButton);
    }

    /// <summary>Asks first when something good would be lost.</summary>
    internal static void Confirm(IEnumerable<GearItem> lost, OnClickAction goOn)
    {
        var best = lost.Count(gear => gear.Rarity >= (int)ConstantTable.Instance[ConstantsType.NormalGearCareCheckGrade] || gear.premiumGear != PremiumGearType.Normal);
        if (best == 0)
            goOn();
        else
            UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_GearCare_Title"), StringTable.Instance.Format("Popup_GearCare_Desc", best) ?? "", eCommonPopupType.YES_NO, goOn);
    }
}
