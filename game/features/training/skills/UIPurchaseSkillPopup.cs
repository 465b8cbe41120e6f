namespace Game.Features.Training.Skills;

/// <summary>A skill that the boxer doesn't know yet: as he would learn it, or at its best.</summary>
public sealed class UIPurchaseSkillPopup : UISkillPopupBase
{
    static readonly string[] _maxLabelOnOff = ["Scene_Skill_Button_AbilityMAXSelect_Off", "Scene_Skill_Button_AbilityMAXSelect_On"];

    bool _showMaxLevel;

    public UISkillOption[] _skillOptionList = [];
    public UILabel _unlockDesc = null!;
    public UILabelHelper _maxLevelLabel = null!;
    public UISkillPrice _instantPurchaseButton = null!;

    bool IsPurchaseAvailable => Price <= Boxer.GetSkillPoint();

    int Price => Skill.PurchasePriceValue + (_showMaxLevel ? Skill.GetRequiredMaxSkillPoints() : 0);

    public override void Show(AccountCharacterData boxer, SkillItemData row)
    {
        if (row != Skill)
            _showMaxLevel = false;
        base.Show(boxer, row);

        UpdateDefaultInfo();
        UpdateOptions();
    }

    void UpdateDefaultInfo()
    {
        var isOpen = Boxer.IsUnlockSkill(SkillId);
        _skillLevel.SetTextWithId(_showMaxLevel ? "Popup_PurchaseSkill_SkillLevel_LvMax" : $"Common_SkillType_{Skill.Skill_Type}");
        _unlockDesc.text = isOpen ? "" : GetUnlockDesc(Skill);
        _maxLevelLabel.SetTextWithId(_maxLabelOnOff[_showMaxLevel ? 1 : 0]);
        _instantPurchaseButton.sceneObject.active = isOpen;
        _instantPurchaseButton.SetPrice(Price, Boxer.GetSkillPoint());
    }

    /// <summary>Its abilities, as he would learn them or at their best.</summary>
    void UpdateOptions()
    {
        for (var i = 0; i < _skillOptionList.Length; i++)
            _skillOptionList[i].SetOption(SkillId, Skill.GetAbilityData(i + 1) is { } levels ? levels[_showMaxLevel ? ^1 : 0] : null);
    }

    public void OnClickShowMaxLevel()
    {
        _showMaxLevel = !_showMaxLevel;
        Show(Boxer, Skill);
    }

    public void OnClickInstantPurchase()
    {
        if (!IsPurchaseAvailable)
            UISkillTreePanel.OfferTraining();
        else
            SkillService.PurchaseSkill(Boxer.ID, SkillId, OnRequestPurchaseSkill, _showMaxLevel);
    }

    /// <summary>Levels of what, and how many.</summary>
    static string GetUnlockDesc(SkillItemData row)
    {
        var parent = SkillUtility.GetParentSkill(row.Skill_ID)?.FirstOrDefault();
        var name = StringTable.Instance.GetItem(parent?.Name ?? "");
        return row.Unlock_Desc switch
        {
            "Scene_Skill_Management_SkillUnlock_Desc_000" => StringTable.Instance.Format(row.Unlock_Desc, name, row.Unlock_LV + 1) ?? "",
            "Scene_Skill_Management_SkillUnlock_Desc_001" => StringTable.Instance.Format(row.Unlock_Desc, row.Unlock_LV) ?? "",
            _ => StringTable.Instance.GetItem(row.Unlock_Desc),
        };
    }

    void OnRequestPurchaseSkill(QuorinsResult result, SkillItem? skill, bool isMaxPurchase)
    {
        if (!result.isSuccess || Panel is not { } panel)
            return;

        var row = Skill;
        panel.Refresh();
        UIPopupUtil.ShowPopup("SkillAcquiredPopup", new() { { UISkillAcquiredPopup.SKILL_ID, row.Skill_ID } });
    }
}

/// <summary>One ability of a skill, at one level.</summary>
public sealed class UISkillOption : SceneComponent
{
    public UILabel _title = null!, optionInfo = null!;

    public void SetOption(int skillId, SkillAbilityItemData? ability)
    {
        sceneObject.active = ability != null;
        if (ability != null)
            RefreshInfos(skillId, ability);
    }

    void RefreshInfos(int skillId, SkillAbilityItemData ability)
    {
        _title.text = StringTable.Instance.GetItem(ability.Ability_Title);
        optionInfo.text = SkillExtension.GetSkillAbilityDesc(skillId, ability);
    }
}

/// <summary>A price in skill points. Who has too few may still press, and learns where they come from.</summary>
public sealed class UISkillPrice : SceneComponent
{
    public UILabelHelper _labelAmount = null!;
    public UILabel _amount = null!;
    public Color enough, tooDear;

    public void SetPrice(int points, int owned)
    {
        _labelAmount.DoRefresh([points]);
        _amount.color = points > owned ? tooDear : enough;
    }
}
