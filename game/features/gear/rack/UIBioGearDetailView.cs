namespace Game.Features.Gear.Rack;

/// <summary>A chip in full: its super combo, its values now and a level further, and what that level takes.</summary>
public sealed class UIBioGearDetailView : SceneComponent
{
    int _selectedCharacterId;
    BioGearItemData? _bioGearData;
    Action? _onChange;

    public UIBioGearItem _bioGearItem = null!;
    public UILabel _titleLabel = null!, _suits = null!, _comboName = null!, _comboDesc = null!;
    public UILabelHelper _bioLevelDetailLabel = null!;
    public UISprite _comboIcon = null!;
    public BioGearChangeLine[] _changes = [];

    /// <summary>Copies of the chip, then materials.</summary>
    public UILabelHelper _copies = null!;
    public SceneObject _enough = null!, _takes = null!, _top = null!, _notOwned = null!, _watch = null!;
    public UIPriceItem _upgradeButton = null!;
    public SceneObject _equipButton = null!, _unequipButton = null!;

    BioInfo? Info => BioGearManager.instance.GetBioGearInfo(_bioGearData?.BioGearItemID ?? 0);

    BioGearUpgradeData? Next => _bioGearData is { } row ? BioGearTable.Instance.GetBioUpgradeData(row.UpgradeKey, (Info?.item_level ?? 0) + 1) : null;

    /// <summary>Hidden for none.</summary>
    public void Open(int charId, BioGearItemData? row, Action onChange)
    {
        (_selectedCharacterId, _bioGearData, _onChange) = (charId, row, onChange);
        sceneObject.active = row != null;
        if (row == null)
            return;

        var (info, next) = (Info, Next);
        var level = Math.Max(1, info?.item_level ?? 0);
        _bioGearItem.InitBioGear(row, null);
        _titleLabel.SetTextWithId(row.BioGearName);
        _bioLevelDetailLabel.DoRefresh([info?.item_level ?? 0, BioGearTable.Instance.BioGearUpgradeDataDic[row.UpgradeKey].Max(step => step.UpgradeLevel)]);
        _suits.SetTextWithId(row.Suits(charId) ? "BioGearEquipCondition_Suits" : "BioGearEquipCondition_Not");
        if (SuperComboSkillTable.Instance.Get(row.SuperComboSkill_ID) is { } combo)
        {
            _comboIcon.SetSprite(combo.SuperComboSkillIconName);
            _comboName.SetTextWithId(combo.SuperComboSkillName);
            _comboDesc.SetTextWithId(combo.SuperComboSkillDesc);
        }

        ShowChanges(row, level, next == null ? level : level + (info == null ? 0 : 1));
        _copies.DoRefresh([info?.item_count ?? 0, next?.RequiredBioGearAmount ?? 0]);
        _enough.active = info?.item_count >= next?.RequiredBioGearAmount;
        (_takes.active, _top.active, _notOwned.active) = (info != null && next != null, info != null && next == null, info == null);
        _upgradeButton.sceneObject.active = info != null && next != null;
        _upgradeButton.SetPrice(RewardTypes.REWARD_GOLD, next?.GoldPrice ?? 0);
        (_equipButton.active, _unequipButton.active) = (info != null && info.equip_character_id != charId, info?.equip_character_id == charId);
        _watch.active = GameSceneManager.IsOpen(nameof(GameSceneType.SuperComboSkillPreview));
    }

    public void OnClickEquip()
    {
        var opensAt = (int)ConstantTable.Instance[ConstantsType.BioGearSlotUnlockLevel];
        if (AccountDataManager.UserData?.Level < opensAt)
            "FeedbackToast_GearPlaceOpens".ShowToast(opensAt);
        else if (!_bioGearData!.Suits(_selectedCharacterId))
            "FeedbackToast_BioGearEquipCondition".ShowToast();
        else
            BioGearService.RequestBioEquip(_selectedCharacterId, _bioGearData.BioGearItemID, After);
    }

    public void OnClickUnEquip() => BioGearService.RequestBioEquip(0, _bioGearData!.BioGearItemID, After);

    public void OnClickUpgrade()
    {
        if (Next is not { } next || Info is not { } info)
            return;
        if (info.item_count < next.RequiredBioGearAmount)
            "Toast_BioGearUpgrade_Fail_NotEnough_BaseItem".ShowToast();
        else if (UIPopupShortcut.CheckMoney(next.GoldPrice, RewardTypes.REWARD_GOLD))
            BioGearService.RequestBioUpgrade(info.item_id, result =>
            {
                After(result);
                if (result.isSuccess && BioGearCollectionManager.instance.HasNewAbility)
                    UIPopupUtil.ShowPopup(BioCollectionRewardPopup.NAME, []);
            });
    }

    public void OnClickSuperComboPreview() => GameManager.Goto(GameSceneType.SuperComboSkillPreview, new() { { UIBioGearPanel.BIOGEAR_DATA, _bioGearData } });

    void After(QuorinsResult result)
    {
        if (result.isSuccess)
            Sounds.Play("Global_UI_Costume_Equip");
        if (!isGone && sceneObject.isShown)
            _onChange?.Invoke();
    }

    /// <summary>The main option first, then the other, then the pause of the combo.</summary>
    void ShowChanges(BioGearItemData row, int now, int then)
    {
        var lines = new List<(string name, string now, string then)>();
        foreach (var id in new[] { row.BioGearMainOptionID, row.BioGearFixedOptionID })
            if (GearOptionTable.Instance.GetRawOption(id) is { } option)
                lines.Add((GearOptionTexts.GetOptionName(option), GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(now)),
                    GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(then))));
        if (SuperComboSkillTable.Instance.Get(row.SuperComboSkill_ID) is { SuperComboSkillCooldownTimeList: { Count: > 0 } pauses })
            lines.Add((StringTable.Instance.GetItem("Scene_Chip_Pause"), Seconds(now), Seconds(then)));
        for (var i = 0; i < _changes.Length; i++)
            _changes[i].Show(lines.ElementAtOrDefault(i));

        string Seconds(int level) => StringTable.Instance.Format("Scene_Chip_Seconds", pauses![Math.Clamp(level, 1, pauses.Count) - 1]) ?? "";
    }
}

/// <summary>A value now and after the next level. The same value shows once.</summary>
public sealed class BioGearChangeLine : SceneComponent
{
    public UILabel _name = null!, _now = null!, _then = null!;

    /// <summary>Hidden without a name.</summary>
    public void Show((string name, string now, string then) line)
    {
        sceneObject.active = !string.IsNullOrEmpty(line.name);
        (_name.text, _then.text) = (line.name ?? "", line.then ?? "");
        _now.text = line.now == line.then ? "" : line.now ?? "";
    }
}
