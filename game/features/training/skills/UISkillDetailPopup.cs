namespace Game.Features.Training.Skills;

/// <summary>A skill that the boxer knows. Levels are planned first, and then trained all at once.</summary>
public sealed class UISkillDetailPopup : UISkillPopupBase
{
    static readonly string[] _maxLabelOnOff = ["Scene_Skill_Button_AbilityMAXView_Off", "Scene_Skill_Button_AbilityMAXView_On"];

    /// <summary>What the player had planned when he went for more points; the next look at a skill takes it up.</summary>
    static int _abilityIncrease01, _abilityIncrease02, _abilityIncrease03;

    eMaxBtnState _maxBtnState;

    public UISkillAbilityItem[] _skillAbilityList = [];

    /// <summary>What all planned levels cost.</summary>
    public UISkillPrice _immediatelyGold = null!;
    public UICustomButton _buttonUpgrade = null!;
    public SceneObject _buttonEquipObj = null!, _showMaxLevelToggle = null!, _spriteMaxOn = null!;

    /// <summary>The boxer takes it into the ring.</summary>
    public SceneObject _equipObj = null!;
    public UILabelHelper _equipBtnText = null!, _maxLevelLabel = null!;

    /// <summary>How many abilities are planned up to their top.</summary>
    enum eMaxBtnState
    {
        ALL_OFF,
        ALL_ON,
        PARTLY_ON_OR_OFF,
    }

    BaseSkillItem? skillItem => Boxer?.GetOwnedSkill(SkillId);

    bool IsMaxLevel => skillItem?.GetSkillTotalLevel() >= Skill.MaxLevel;

    bool Equipped => Boxer?.IsEquippedSkill(SkillId) == true;

    /// <summary>Those that can still be trained.</summary>
    IEnumerable<UISkillAbilityItem> Trainable => _skillAbilityList.Where(item => item.sceneObject.active && !item.IsMaxLevel);

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        OnEquipChanged();
        OnLevelChanged();
        SetSkillAbilityData();
        RefreshImmediateValueText();
    }

    /// <summary>Plans everything, or nothing.</summary>
    public void OnClickMaxButton() => SetMaxSkillAbility(_maxBtnState != eMaxBtnState.ALL_ON);

    public void OnClickEquip()
    {
        if (skillItem is { } skill)
            _parentPanel?.OnSkillEquip(skill);
    }

    public void OnImmediatelyClick()
    {
        if (GetTotalIncreaseCount() < 1 || Boxer is not { } boxer)
            return;

        if (boxer.GetSkillPoint() < GetTotalSkillPointPrice())
            UISkillTreePanel.OfferTraining(() => (_abilityIncrease01, _abilityIncrease02, _abilityIncrease03) = (PlannedOf(0), PlannedOf(1), PlannedOf(2)));
        else
            SkillService.RequestUpgradeAbility(boxer.ID, Skill, [.. _skillAbilityList.Select(item => (byte)item.AbilityIncreaseCount)], After);
    }

    public void OnEquipChanged()
    {
        _buttonEquipObj.active = Skill.Skill_Type != SkillType.ACQUIRE;
        _equipObj.active = Equipped;
        _equipBtnText.SetTextWithId(Equipped ? "Scene_Skill_Management_Btn_UnEquip" : "Scene_Skill_Management_Btn_Equip");
    }

    /// <summary>What the planned levels cost, and whether all are planned.</summary>
    public void RefreshImmediateValueText()
    {
        _immediatelyGold.SetPrice(GetTotalSkillPointPrice(), Boxer?.GetSkillPoint() ?? 0);
        if (IsMaxLevel)
            _immediatelyGold._labelAmount.Text = "-";
        _buttonUpgrade.isEnabled = GetTotalSkillPointPrice() > 0;
        _buttonUpgrade.SetDisableToastStringID(IsMaxLevel ? "Popup_SkillInfo_Title_MaxLv" : "Scene_Skill_PlanFirst");
        RefreshMaxLevelToggle();
    }

    /// <summary>A skill that waited for its place no longer does.</summary>
    protected override void Disabled() => _parentPanel.OrNull()?.OnDetailPopupExit();

    int GetTotalIncreaseCount() => _skillAbilityList.Sum(item => item.AbilityIncreaseCount);

    int GetTotalSkillPointPrice() => _skillAbilityList.Sum(item => item.GetTotalSkillPointPrice());

    int PlannedOf(int ability) => _skillAbilityList[ability].AbilityIncreaseCount;

    void OnLevelChanged()
    {
        _showMaxLevelToggle.active = !IsMaxLevel;
        if (IsMaxLevel)
            _skillLevel.SetTextWithId("Popup_SkillInfo_SkillLevel_LvMax");
        else
            _skillLevel.SetTextWithId("Popup_SkillInfo_SkillLevel", SkillExtension.GetDisplaySkillLevel(skillItem));
    }

    void SetSkillAbilityData()
    {
        int[] planned = [_abilityIncrease01, _abilityIncrease02, _abilityIncrease03];
        for (var i = 0; i < _skillAbilityList.Length; i++)
            _skillAbilityList[i].Initialization(_selectedCharacterId, SkillId, i + 1, this, planned[i]);
        (_abilityIncrease01, _abilityIncrease02, _abilityIncrease03) = (0, 0, 0);

        // One level is planned already, so that one click trains.
        if (GetTotalIncreaseCount() == 0)
            Trainable.MinBy(item => item.CurrentAbilityLevel)?.OnSkillAbilityPlusClick();
    }

    void RefreshMaxLevelToggle()
    {
        var (all, atTop) = (Trainable.Count(), Trainable.Count(item => item.IsTemporarilyMaxOn));
        _maxBtnState = atTop == all ? eMaxBtnState.ALL_ON : atTop > 0 ? eMaxBtnState.PARTLY_ON_OR_OFF : eMaxBtnState.ALL_OFF;
        _spriteMaxOn.active = _maxBtnState == eMaxBtnState.ALL_ON;
        _maxLevelLabel.SetTextWithId(_maxLabelOnOff[_maxBtnState == eMaxBtnState.ALL_ON ? 1 : 0]);
    }

    void SetMaxSkillAbility(bool toggle)
    {
        foreach (var item in Trainable.ToArray())
            item.OnClickMaxSkillAbility(toggle);
    }

    /// <summary>An ability that has reached its top is shown at work.</summary>
    void After(QuorinsResult result, SkillItem? skill, bool isMaxPurchase)
    {
        if (!result.isSuccess || isGone)
            return;

        var (row, done) = (Skill, Array.FindIndex(_skillAbilityList, item => item is { AbilityIncreaseCount: > 0, IsTemporarilyMaxOn: true }));
        foreach (var item in _skillAbilityList)
            item.PlayEffect();
        _parentPanel?.Refresh();
        _parentPanel?.ShowLevelUp(row.Skill_ID);
        if (done < 0)
            return;

        (UISkillCompletePanel.SelectSkill_ID, UISkillCompletePanel.SelectAbility_Index) = (row.Skill_ID, done);
        GameManager.Goto($"{GameType.SkillCompleteMode}", new() { { UISkillCompletePanel.CHARACTER_ID, _selectedCharacterId } });
    }
}
