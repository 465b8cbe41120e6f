namespace Game.Features.Player.Pages;

/// <summary>
/// The skills that a boxer fights with, and what the chosen one does. The player himself also looks at those of the boxer who defends for him.
/// </summary>
public sealed class UIProfileSkillTabPanel : UITabActivity
{
    /// <summary>The buttons of <see cref="preset"/>.</summary>
    const int Defence = 1, Offence = 2;

    /// <summary>Both stay while the player looks at another page.</summary>
    int? _cachedSlotIdx;
    int _currentSelectedPresetIdx = Offence;

    /// <summary>Whose skills show: who attacks or who defends.</summary>
    public RadioButtonGroup preset = null!;

    public UILabel _title = null!;

    /// <summary>Leads to where they are learnt.</summary>
    public SceneObject _skillShop = null!;

    /// <summary>One for each place, the stance first.</summary>
    public UIProfileSkillListItem[] _skillSlotList = [];
    public UILabelHelper _skillName = null!;
    public UILabel _skillDesc = null!;

    /// <summary>One for each ability of a skill.</summary>
    public UIProfileSkillAbilityItem[] abilityItemList = [];

    /// <summary>One of them shows: the skill, that the place is empty, or that it has not opened yet.</summary>
    public SceneObject _skillInfo = null!, _emptySlotDesc = null!, _lockedSlotDesc = null!;

    public override void OnEnterPanel()
    {
        _skillShop.active = Parcel!.Get(UIProfileDetailPopup.IS_MY_PROFILE) && ContentsUnlock.IsUnlock("Skill");
        preset.sceneObject.active = Parcel.Get(UIProfileDetailPopup.DEFENDER) != null;
        preset.OnChangedCallback = OnPresetChangedCallback;
        preset.Select(_currentSelectedPresetIdx);
    }

    public void OnClickSkillShop() => GameManager.Goto(GameSceneType.SkillEnterMode);

    void OnPresetChangedCallback(int chosen)
    {
        _currentSelectedPresetIdx = chosen;
        if (chosen == Defence && Parcel?.Get(UIProfileDetailPopup.DEFENDER) is { } defender)
            OnRefreshProfileSkillItems([.. defender.OwnedSkillDict.Values], [.. defender.EquippedSkillSlotDict.Values]);
        else
            OnRefreshProfileSkillItems(Parcel!.Get(UIProfileDetailPopup.SKILL_LIST)!, Parcel.Get(UIProfileDetailPopup.SKILL_SLOT_ITEM_LIST)!);
    }

    void OnRefreshProfileSkillItems(List<BaseSkillItem> skills, List<SkillSlotItem> slots)
    {
        foreach (var (place, item) in _skillSlotList.Index())
        {
            var slot = slots.Find(slot => slot.SlotIdx == place + SkillSlotItem.StanceSkillSlotIdx);
            item.Initialization(slot, skills.Find(skill => skill.Skill_ID == slot?.EquippedSkillId), place + SkillSlotItem.StanceSkillSlotIdx, SelectSkillSlotItem);
        }
        OnRefreshSkillTitle();
        SelectSkillSlotItem(_skillSlotList.FirstOrDefault(item => item.skill != null && item.SlotIdx == _cachedSlotIdx)
            ?? _skillSlotList.FirstOrDefault(item => item.skill != null) ?? _skillSlotList[0]);
    }

    void OnRefreshSkillTitle()
    {
        var used = StringTable.Instance.Format("Scene_Profile_SkillTap_EquipSkillCountGuide", _skillSlotList.Count(item => item.skill != null), SkillTable.Instance.Slots.Count(row => row.IsShow));
        var guide = _currentSelectedPresetIdx == Defence ? "Scene_Profile_SkillTap_Defense_EquipSkillGuide" : "Scene_Profile_SkillTap_Offense_EquipSkillGuide";
        _title.text = preset.sceneObject.active ? $"{StringTable.Instance.GetItem(guide)} {used}" : used ?? "";
    }

    void SelectSkillSlotItem(UIProfileSkillListItem chosen)
    {
        _cachedSlotIdx = chosen.SlotIdx;
        foreach (var item in _skillSlotList)
            item.SetOutline(item.SlotIdx == _cachedSlotIdx);
        (_skillInfo.active, _emptySlotDesc.active, _lockedSlotDesc.active) = (chosen.skill != null, chosen is { skill: null, isLock: false }, chosen.isLock);
        if (chosen.skill is not { data: { } row } skill)
            return;

        var name = StringTable.Instance.GetSkillName(skill.Skill_ID);
        if (skill.GetSkillTotalLevel() < SkillExtension.GetSkillAbilityMaxLv(skill))
            _skillName.SetTextWithId("Scene_Profile_SkillTap_SkillName_Color", [SkillExtension.GetDisplaySkillLevel(skill), name]);
        else
            _skillName.SetTextWithId("Scene_Profile_SkillTap_SkillName_MaxLv_Color", [name]);
        _skillDesc.text = StringTable.Instance.GetSkillDesc(skill.Skill_ID);
        for (var i = 0; i < abilityItemList.Length; i++)
            abilityItemList[i].Initialization(skill, row, i + 1);
    }
}
