namespace Game.Features.Clans.Growth;

/// <summary>Gives gear that nobody needs to the clan. It fills a box for everybody, and pleases who made the gear.</summary>
public sealed class UIClanDonationPanel : UIPanelActivity
{
    const string strUpSound = "Global_UI_Costume_Equip", strDownSound = "Global_UI_Popup_Close";

    readonly List<GearItem> selections = [];
    List<GearItem> gearItems = [];

    public UIRecyclingScrollView scrollview = null!;
    public UIGearRaritySelectButton[] raritySelectButtons = [];
    public UIClanBoxes boxes = null!;
    public UIClanSponsorDonationLevelInfo clanSponsorDonationLevelInfo = null!;
    public UILabelHelper labelAddDonationPoint = null!;
    public UISponsorBenefitTooltipOpener _sponsorTooltipOpener = null!;

    /// <summary>There is nothing to give.</summary>
    public SceneObject meterialGearText = null!;
    public UICustomButton Action = null!;

    /// <summary>Somebody else gave, too, meanwhile.</summary>
    public UILabelHelper labelAnotherDonate = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        _sponsorTooltipOpener.BenefitType = eBenefitType.ClanDonationUp;
        labelAnotherDonate.sceneObject.active = false;
        Array.ForEach(raritySelectButtons, button => button.Bind(OnToggleSelectRarity));
        boxes.clanBoxTimer.Finished += Changed;
        RefreshItemList();
    }

    public override void OnExit()
    {
        boxes.clanBoxTimer.Finished -= Changed;
        selections.Clear();
        base.OnExit();
    }

    public override IBackup Backup() => new Chosen(selections.ConvertAll(gear => gear.sn));

    /// <summary>Whoever has picked out what he can do without need not do it again.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is not Chosen chosen)
            return;
        selections.Clear();
        selections.AddRange(gearItems.Where(gear => chosen.Gears.Contains(gear.sn)));
        Changed();
    }

    public void OnClickClear()
    {
        selections.Clear();
        Changed();
    }

    public void OnTryLevelUpClick()
    {
        if (selections.Count == 0)
            "FeedbackToast_SelectGear".ShowToast();
        else
            GearCare.BeforeLosing(GearCheckType.Donate, selections, Donate);
    }

    /// <summary>What the player can do without: nobody wears it or defends with it, and he did not lock it. The best first.</summary>
    void RefreshItemList()
    {
        gearItems = [.. GameItemManager.GetGearsForSell(GearItemType.GLOVE, GearItemType.ARMOR)
            .Where(gear => gear.Rarity != (int)Rarity.OmegaFusion && gear.GearItemData!.HappyPointValue > 0 && !ClanManager.instance.IsEquippedClanDefenseGlove(gear.sn))
            .OrderByDescending(gear => gear.Rarity).ThenBy(gear => gear.GearItemData!.mainOptionType).ThenByDescending(gear => gear.level).ThenBy(gear => gear.sn)];
        selections.RemoveAll(gear => !gearItems.Contains(gear));
        meterialGearText.active = gearItems.Count == 0;
        scrollview.Initialization(gearItems.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIGearListItem>() is not { } tile || gearItems.ElementAtOrDefault(index) is not { } gear)
                return;
            tile.Init(gear, GearBoxer.Id, 1, showWearer: true, OnListItemClick);
            tile.SetSelectMark(selections.Contains(gear));
        });
        Changed();
    }

    void OnListItemClick(UIGearListItem row)
    {
        var isChosen = !selections.Remove(row.currentGearItem!);
        if (isChosen)
            selections.Add(row.currentGearItem!);
        Sounds.Play(isChosen ? strUpSound : strDownSound);
        Changed();
    }

    void OnToggleSelectRarity(UIGearRaritySelectButton button)
    {
        var all = gearItems.FindAll(gear => gear.Rarity == (int)button.rarity);
        if (all.Count == 0)
            "FeedbackToast_UnSelectGrade".ShowToast();
        var isChosen = button.GetToggle();
        selections.RemoveAll(all.Contains);
        if (!isChosen)
        {
            selections.AddRange(all);
            all.ForEach(NotificationManager.Equipments.Reset);
        }
        Changed();
    }

    void Changed()
    {
        var points = selections.Sum(gear => SponsorBenefits.HappyPoints(gear, AccountDataManager.UserData?.PlayerVip));
        scrollview.RefreshAll();
        Array.ForEach(raritySelectButtons, button => button.UpdateRaritySelectButton(gearItems, selections));
        Action.isEnabled = points > 0;
        Action.SetDisableToastStringID(gearItems.Count == 0 ? "Clan_Gift_Nothing" : "FeedbackToast_SelectGear");
        labelAddDonationPoint.sceneObject.active = points > 0;
        labelAddDonationPoint.DoRefresh([points]);
        boxes.Show(points);
        clanSponsorDonationLevelInfo.RefreshClanSponsorDonationPoint(selections);
    }

    void Donate()
    {
        var before = UIClanBoxes.Points;
        ClanManager.instance.DonateItem(selections.ConvertAll(gear => gear.sn), (_, points, _, _) =>
        {
            if (isGone || !sceneObject.isShown)
                return;
            selections.Clear();
            RefreshItemList();
            if (points == 0)
                return;

            Sounds.Play("Global_UI_Tier_Up");
            sceneObject.Get<UIClanHallView>()!.Show("DonateSuccess");
            var (others, table) = (UIClanBoxes.Points - before - points, ClanRewardTable.Instance);
            labelAnotherDonate.sceneObject.active = others > 0;
            labelAnotherDonate.DoRefresh([others]);
            if (table.GetDonationLevel(UIClanBoxes.Points) is var level && level > table.GetDonationLevel(before))
            {
                ClanManager.instance.isHappyUpgradeEventOccured = true;
                "Clan_Boxes_Filled".ShowToast(Toast.eBgColorType.Blue, level);
            }
            else
                "Clan_Gift_Thanks".ShowToast(Toast.eBgColorType.Blue, points);
        });
    }

    sealed record Chosen(List<long> Gears) : IBackup;
}
