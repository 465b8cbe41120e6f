namespace Game.Features.Training.Skills;

/// <summary>A skill that the boxer knows. Levels are planned first, and then trained all at once.</summary>
public sealed class UISkillDetailPopup : UISkillPopupBase
{
    static readonly string[] _maxLabelOnOff = ["Scene_Skill_Button_AbilityMAXView_Off", "Scene_Skill_Button_AbilityMAXView_On"];

    public UISkillAbilityItem[] _skillAbilityList = [];
    public UISkillPrice _buttonUpgrade = null!;
    public UICustomButton _upgrade = null!;
    public SceneObject _buttonEquipObj = null!, _showMaxLevelToggle = null!;
    public UILabelHelper _equipBtnText = null!, _maxLevelLabel = null!;

    BaseSkillItem? SkillItem => Boxer.GetOwnedSkill(SkillId);

    bool IsMaxLevel => SkillItem?.GetSkillTotalLevel() >= Skill.MaxLevel;

    IEnumerable<UISkillAbilityItem> Trainable => _skillAbilityList.Where(item => item.sceneObject.active && !item.IsMaxLevel);

    int TotalPrice => _skillAbilityList.Sum(item => item.GetTotalSkillPointPrice());

    public override void Show(AccountCharacterData boxer, SkillItemData row)
    {
        base.Show(boxer, row);
        _skillLevel.text = IsMaxLevel ? StringTable.Instance.GetItem("Popup_SkillInfo_SkillLevel_LvMax")
            : StringTable.Instance.Format("Popup_SkillInfo_SkillLevel", SkillExtension.GetDisplaySkillLevel(SkillItem)) ?? "";
        for (var i = 0; i < _skillAbilityList.Length; i++)
            _skillAbilityList[i].Initialization(row, i, SkillItem);

        // One level is planned already, so that one click trains.
        Trainable.MinBy(item => item.CurrentAbilityLevel)?.SetLevel(1);
        _buttonEquipObj.active = row.Skill_Type != SkillType.ACQUIRE;
        _equipBtnText.SetTextWithId(boxer.IsEquippedSkill(row.Skill_ID) ? "Scene_Skill_Management_Btn_UnEquip" : "Scene_Skill_Management_Btn_Equip");
        RefreshImmediateValueText();
    }

    public void RefreshImmediateValueText()
    {
        _buttonUpgrade.SetPrice(TotalPrice, Boxer.GetSkillPoint());
        if (IsMaxLevel)
            _buttonUpgrade._labelAmount.Text = "-";
        _upgrade.isEnabled = TotalPrice > 0;
        _upgrade.SetDisableToastStringID(IsMaxLevel ? "Popup_SkillInfo_Title_MaxLv" : "Scene_Skill_PlanFirst");
        RefreshMaxLevelToggle();
    }

    void RefreshMaxLevelToggle()
    {
        _showMaxLevelToggle.active = !IsMaxLevel;
        _maxLevelLabel.SetTextWithId(_maxLabelOnOff[IsAllPlanned ? 1 : 0]);
    }

    bool IsAllPlanned => Trainable.All(item => item.IsTemporarilyMaxOn);

    /// <summary>Plans everything, or nothing.</summary>
    public void OnClickMaxButton() => SetMaxSkillAbility(!IsAllPlanned);

    void SetMaxSkillAbility(bool toggle)
    {
        foreach (var item in Trainable.ToList())
            item.SetLevel(toggle ? int.MaxValue : 0);
        RefreshImmediateValueText();
    }

    public void OnClickEquip()
    {
        if (SkillItem is { } skill)
            Panel?.OnSkillEquip(skill);
    }

    /// <summary>An ability that has reached its top is shown at work.</summary>
    void After(QuorinsResult result, SkillItem? skill, bool isMaxPurchase)
    {
        var done = Array.FindIndex(_skillAbilityList, item => item is { AbilityIncreaseCount: > 0, IsTemporarilyMaxOn: true });
        var (boxer, row) = (Boxer.ID, Skill);
        Panel?.After(result);
        if (result.isSuccess)
            Panel?.ShowLevelUp(row.Skill_ID);
        if (!result.isSuccess || done < 0)
            return;

        (UISkillCompletePanel.SelectSkill_ID, UISkillCompletePanel.SelectAbility_Index) = (row.Skill_ID, done);
        GameManager.Goto($"{GameType.SkillCompleteMode}", new() { { UISkillCompletePanel.CHARACTER_ID, boxer } });
    }

    public void OnImmediatelyClick()
    {
        if (TotalPrice > Boxer.GetSkillPoint())
            UISkillTreePanel.OfferTraining();
        else if (TotalPrice > 0)
            SkillService.RequestUpgradeAbility(Boxer.ID, Skill, [.. _skillAbilityList.Select(item => (byte)item.AbilityIncreaseCount)], After);
    }
}

/// <summary>One of a skill's three abilities: what it does now, and what it would do with the planned levels.</summary>
public sealed class UISkillAbilityItem : SceneComponent
{
    int _skillID;
    List<SkillAbilityItemData> _abilityList = [];

    public UILabel _title = null!, _curAbility = null!;
    public UILabelHelper _levelLabel = null!;
    public UICustomButton _btnMinus = null!, _btnPlus = null!;

    /// <summary>One for each level. A click plans up to there.</summary>
    public UISkillAbilityGridItem[] _grid = [];

    /// <summary>The value as it is, and with planned levels.</summary>
    public Color colorCodeDefault, colorCodeUpgrade;

    public int CurrentAbilityLevel { get; private set; }

    public int AbilityIncreaseCount { get; private set; }

    /// <summary>With the planned levels.</summary>
    int TempTotalLevel => CurrentAbilityLevel + AbilityIncreaseCount;

    public bool IsMaxLevel => CurrentAbilityLevel >= MaxLevel;

    public bool IsTemporarilyMaxOn => TempTotalLevel >= MaxLevel;

    int MaxLevel => _abilityList.Count - 1;

    public void Initialization(SkillItemData row, int abilityIndex, BaseSkillItem? owned)
    {
        (_skillID, _abilityList) = (row.Skill_ID, row.GetAbilityData(abilityIndex + 1) ?? []);
        CurrentAbilityLevel = owned?.GetAbilityLevel(row.Abilities[abilityIndex]) ?? 0;
        sceneObject.active = _abilityList.Count > 0;
        SetLevel(0);
    }

    public void SetLevel(int levels)
    {
        AbilityIncreaseCount = Math.Clamp(levels, 0, Math.Max(0, MaxLevel - CurrentAbilityLevel));
        if (_abilityList.ElementAtOrDefault(TempTotalLevel) is not { } ability)
            return;

        _title.text = StringTable.Instance.GetItem(ability.Ability_Title);
        _curAbility.text = SkillExtension.GetSkillAbilityDesc(_skillID, ability);
        _curAbility.color = AbilityIncreaseCount > 0 ? colorCodeUpgrade : colorCodeDefault;
        _levelLabel.SetTextWithId(IsMaxLevel ? "Scene_Skill_Management_LvCountMax" : "Scene_Skill_Management_LvCount", [ability.Level, MaxLevel]);
        for (var i = 0; i < _grid.Length; i++)
            _grid[i].Show(i + 1, MaxLevel, CurrentAbilityLevel, TempTotalLevel);
        (_btnMinus.sceneObject.active, _btnPlus.sceneObject.active) = (!IsMaxLevel, !IsMaxLevel);
        (_btnMinus.isEnabled, _btnPlus.isEnabled) = (AbilityIncreaseCount > 0, !IsTemporarilyMaxOn);
    }

    /// <summary>The points for all planned levels.</summary>
    public int GetTotalSkillPointPrice() => _abilityList.Skip(CurrentAbilityLevel).Take(AbilityIncreaseCount).Sum(level => level.UpgradePriceValue);

    public void OnSkillAbilityPlusClick() => Change(1);

    public void OnSkillAbilityMinusClick() => Change(-1);

    /// <summary>Plans up to a level, or only that far.</summary>
    public void RefreshUIOnClickAbility(int totalLevel) => Change(totalLevel - TempTotalLevel);

    void Change(int levels)
    {
        SetLevel(AbilityIncreaseCount + levels);
        sceneObject.GetAbove<UISkillDetailPopup>()?.RefreshImmediateValueText();
    }
}

/// <summary>One level of an ability: reached, planned, or still to come.</summary>
public sealed class UISkillAbilityGridItem : SceneComponent
{
    int level;

    public SceneObject _on = null!, _tempOn = null!;

    public void Show(int which, int most, int reached, int planned)
    {
        level = which;
        sceneObject.active = level <= most;
        (_on.active, _tempOn.active) = (level <= reached, level > reached && level <= planned);
    }

    public void OnClick() => sceneObject.GetAbove<UISkillAbilityItem>()?.RefreshUIOnClickAbility(level);
}
