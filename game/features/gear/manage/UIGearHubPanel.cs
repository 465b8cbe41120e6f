namespace Game.Features.Gear.Manage;

/// <summary>The way into everything about gear: what the boxer wears, what it makes of him, and the one thing worth doing now.</summary>
public sealed class UIGearHubPanel : GearPanel
{
    GearItem? _growing, _better;

    public UIGearBoxerBar _boxer = null!;
    public GearPlace[] _places = [];
    public UIBioGearItem _chip = null!;

    /// <summary>Whose badge he wears, and the set whose power he uses.</summary>
    public GearHelperTile _sponsor = null!, _omegaSet = null!;
    public UILabelHelper _power = null!, _all = null!;
    public GearStatLine[] _stats = [];

    /// <summary>The sets that he wears most of, else those that he could wear.</summary>
    public UIGearSetLine[] _sets = [];

    public SceneObject _growth = null!, _done = null!;
    public UIGearListItem _grown = null!;
    public UILabel _growCaption = null!, _grownName = null!, _grownStat = null!, _now = null!, _next = null!;

    /// <summary>Ways that open later.</summary>
    public SceneObject _display = null!, _potential = null!, _omega = null!;

    public SceneObject _advice = null!;
    public UILabelHelper _fits = null!;
    public UILabel _gain = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        if (_potential.active && GearSeasonManager.instance.CheckFirstEnterInThisSeason(setKey: true))
            UIPopupUtil.ShowPopup(UIGearSeasonInfoPopup.POPUP_NAME, []);
    }

    public override void Refresh()
    {
        if (AccountDataManager.UserData is not { } player || GearBoxer.Data is not { } boxer)
            return;

        _boxer.Refresh();
        (_potential.active, _omega.active) = (ContentsUnlock.IsUnlock("GearPotentialPower"), ContentsUnlock.IsUnlock("OmegaFusion") && GameSceneManager.IsOpen("GearLaboratory"));
        _display.active = GameSceneManager.IsOpen("GearDisplay");
        var news = GameItemManager.GetNewGears();
        foreach (var place in _places)
            place.Show(boxer.ID, news, chosen => GoToGear(chosen.Worn, chosen.place));
        ShowChip(boxer);
        _power.DoRefresh([UIStatsPopup.GetUITotalValue(player.StatSystem, boxer.ID)]);
        var values = _stats.Select(line => UIStatsPopup.GetUIStatValue(player.StatSystem, boxer.ID, line.Stats) / line.Stats.Length).ToList();
        var most = _stats.Zip(values).Max(pair => pair.First.InBar(pair.Second));
        foreach (var (line, value) in _stats.Zip(values))
            line.Show(value, most);
        var sets = GearAdvice.Sets(boxer);
        for (var i = 0; i < _sets.Length; i++)
            _sets[i].Set(sets.ElementAtOrDefault(i), boxer.ID);
        _all.DoRefresh([(QuorinsInventory.GetItems(GameItemCategory.GEAR) ?? []).Count]);
        ShowGrowth(boxer);
        ShowAdvice(boxer);
    }

    public void OnClickGloves() => GoToGear(null, GearSlotType.GLOVE_SLOT1);

    public void OnClickGuards() => GoToGear(null, GearSlotType.ARMOR_SLOT1);

    public void OnClickChips() => GameManager.Goto("BioGearManage");

    public void OnClickDisplay() => GameManager.Goto("GearDisplay");

    public void OnClickPotential() => GameManager.Goto(GameSceneType.GearPotentialPowerMain);

    public void OnClickSponsor() => GameManager.Goto("SponsorManage");

    public void OnClickOmega() => GameManager.Goto("GearLaboratory");

    /// <summary>To its next step, or to where there is gear for it.</summary>
    public void OnClickGrow()
    {
        if (_growing is not { } gear)
            return;
        if (LacksGear(gear))
            UIMaterialGuideViewPopup.Show(gear.GearItemData);
        else
            GameManager.ChangeGameMode(UIGearDetailView.ModeOf(gear, UIGearDetailView.NextOf(gear)), new() { { UIGearDetailView.TARGET_GEAR, gear } });
    }

    public void OnClickCompare() => GoToGear(_better, GearSlotType.GLOVE_SLOT1);

    /// <summary>Puts on the best of all, one after the other.</summary>
    public void OnClickBest()
    {
        if (GearBoxer.Data is not { } boxer)
            return;

        var left = new Queue<(GearSlotType place, GearItem gear)>(GearAdvice.Best(boxer).Where(pair => !boxer.IsEquippedGear(pair.Value)).Select(pair => (pair.Key, pair.Value)));
        if (left.Count == 0)
            "FeedbackToast_GearIsBest".ShowToast();
        else
            PutOn(boxer.ID, left);
    }

    static bool LacksGear(GearItem gear) => !gear.IsMaxLevel && !GearAdvice.HasGearToUse(gear);

    void PutOn(int boxer, Queue<(GearSlotType place, GearItem gear)> left)
    {
        if (!left.TryDequeue(out var next))
        {
            Sounds.Play("Global_UI_Costume_Equip");
            return;
        }

        GameItemManager.instance.RequestEquipGearSlot(boxer, next.place, next.gear.sn, (result, _) =>
        {
            if (isGone || !sceneObject.isShown)
                return;
            Refresh();
            GameItemManager.Told(() => PutOn(boxer, left))(result);
        });
    }

    void ShowChip(BaseCharacterData boxer)
    {
        var worn = BioGearManager.instance.GetEquippedBioGearData(boxer.ID);
        _chip.sceneObject.active = worn != null;
        if (worn != null)
            _chip.InitBioGear(worn, null);

        var badge = boxer.PresetData.equip_vipid;
        _sponsor.Show(ContentsUnlock.IsUnlock("Sponsors"), VipTable.Instance.GetVipData(badge)?.Icon, AccountDataManager.UserData?.PlayerVip.GetLevel(badge) ?? 0);
        var power = boxer.EquippedOmegaSet;
        _omegaSet.Show(_omega.active, OmegaLaboratoryTable.Instance.Get(power?.set_id ?? 0)?.OmegaSetImage, power?.rarity ?? 0);
    }

    void ShowGrowth(BaseCharacterData boxer)
    {
        _growing = GearAdvice.GrowsMost(boxer);
        (_growth.active, _done.active) = (_growing != null, _growing == null);
        if (_growing is not { MainOption: { } option } gear)
            return;

        var next = UIGearDetailView.NextOf(gear);
        _growCaption.SetTextWithId(LacksGear(gear) ? "Scene_Gear_GetMore" : $"Scene_Gear_Grow_{next}");
        _grown.Init(gear, boxer.ID, 1, showWearer: false, _ => OnClickGrow());
        _grownName.SetTextWithId(gear.GearItemData!.nameID);
        _grownStat.SetTextWithId(gear.GearItemData.mainOptionTypeString);
        var level = gear.GetOptionLevelIndex(option, boxer.ID);
        _now.text = GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level));
        _next.text = GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level + 1));

        // A mega punch has no number of its own, and a new grade lifts none at once.
        if (next != UIGearDetailView.eGloveStatus.Upgrade)
            (_grownStat.text, _now.text, _next.text) = (GearTexts.Grade(gear.Rarity), "", "");
        else if (_now.text.Length == 0)
            (_now.text, _next.text) = ($"{gear.level}", $"{gear.level + 1}");
    }

    void ShowAdvice(BaseCharacterData boxer)
    {
        var found = GearAdvice.Better(boxer);
        (_better, _advice.active) = (found?.gear, found != null);
        if (found is not { } better)
            return;

        _fits.DoRefresh([StringTable.Instance.GetItem(better.gear.GearItemData!.nameID)]);
        _gain.text = StringTable.Instance.Format("Scene_Gear_Gain", CommonLogicFunc.GetMainGloveStat(better.worn), CommonLogicFunc.GetMainGloveStat(better.gear)) ?? "";
    }

    static void GoToGear(GearItem? gear, GearSlotType place) => GameManager.Goto("GearManagementMode", new()
    {
        { UIGearManagementPanel.GEAR_TAP_MENU, (int)(place is GearSlotType.ARMOR_SLOT1 or GearSlotType.ARMOR_SLOT2 ? eMenuMode.ARMOR_MODE : eMenuMode.GLOVE_MODE) },
        { UIGearManagementPanel.ItemSn, gear?.sn ?? 0L },
    });
}

/// <summary>A stat of the boxer beside his others.</summary>
public sealed class GearStatLine : SceneComponent
{
    public StatType stat;
    public ProgressBar _bar = null!;
    public UILabelHelper _value = null!;

    /// <summary>Defence is against all three punches.</summary>
    public StatType[] Stats => stat == StatType.RESIST_GROUP ? [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT] : [stat];

    /// <summary>Health comes in far greater numbers than the others.</summary>
    public float InBar(long value) => stat == StatType.HEALTH ? value * 0.1f : value;

    public void Show(long value, float most)
    {
        _bar.value = most > 0 ? InBar(value) / most : 0;
        _value.DoRefresh([value]);
    }
}

/// <summary>Something beside the gear that helps a boxer: a sponsor, or the power of a set.</summary>
public sealed class GearHelperTile : SceneComponent
{
    public UISprite _icon = null!;
    public SceneObject _kind = null!, _number = null!;
    public UILabelHelper _level = null!;

    /// <param name="icon">None while he has none.</param>
    public void Show(bool isOpen, string? icon, int level)
    {
        sceneObject.active = isOpen;
        (_icon.sceneObject.active, _kind.active, _number.active) = (icon != null, icon == null, icon != null && level > 0);
        if (icon != null)
            _icon.SetSprite(icon);
        _level.DoRefresh([level]);
    }
}
