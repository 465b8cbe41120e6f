namespace Game.Features.Player.Pages;

/// <summary>The skills that a boxer fights with, and what the chosen one does.</summary>
public sealed class UIProfileSkillTabPanel : UITabActivity
{
    int _cachedSlotIdx;

    public UILabelHelper _title = null!;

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
        _skillShop.active = Parcel!.Get(UIProfileDetailPopup.IS_MY_PROFILE);
        var (skills, slots) = (Parcel.Get(UIProfileDetailPopup.SKILL_LIST)!, Parcel.Get(UIProfileDetailPopup.SKILL_SLOT_ITEM_LIST)!);
        foreach (var (place, item) in _skillSlotList.Index())
        {
            var slot = slots.Find(slot => slot.SlotIdx == place + SkillSlotItem.StanceSkillSlotIdx);
            item.Initialization(slot, skills.Find(skill => skill.Skill_ID == slot?.EquippedSkillId), place + SkillSlotItem.StanceSkillSlotIdx, OnSkillClick);
        }
        _title.DoRefresh([_skillSlotList.Count(item => item.skill != null), SkillTable.Instance.Slots.Count(row => row.IsShow)]);
        OnSkillClick(_skillSlotList.FirstOrDefault(item => item.skill != null) ?? _skillSlotList[0]);
    }

    public void OnClickSkillShop() => GameManager.Goto(GameSceneType.SkillEnterMode);

    void OnSkillClick(UIProfileSkillListItem chosen)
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
