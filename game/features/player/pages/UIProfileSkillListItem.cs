namespace Game.Features.Player.Pages;

/// <summary>A place for a skill, with what the boxer has put there.</summary>
public sealed class UIProfileSkillListItem : SceneComponent
{
    Action<UIProfileSkillListItem>? _onClick;

    public UISprite _icon = null!;
    public UILabel _name = null!, _level = null!;
    public SceneObject _outline = null!, _lock = null!;

    public int SlotIdx { get; private set; }

    /// <summary>None: the place is empty, or not open yet.</summary>
    public BaseSkillItem? skill { get; private set; }

    public bool isLock => _lock.active;

    public void Initialization(SkillSlotItem? slot, BaseSkillItem? skill, int slotIndex, Action<UIProfileSkillListItem> onClick)
    {
        (this.skill, SlotIdx, _onClick) = (skill, slotIndex, onClick);
        _lock.active = slot == null;
        _icon.sceneObject.active = _level.sceneObject.active = skill != null;
        _name.text = skill != null ? StringTable.Instance.GetSkillName(skill.Skill_ID) : StringTable.Instance.GetItem(
            slotIndex == SkillSlotItem.StanceSkillSlotIdx ? "Scene_Skill_EquipStanceSlot_Condition_Empty" : "Scene_Skill_EquipSlot_Condition_Empty");
        if (skill?.data is not { } row)
            return;

        _icon.SetSprite(row.Skill_ImgName);
        if (skill.GetSkillTotalLevel() == row.MaxLevel)
            _level.SetTextWithId("Scene_Skill_SkillIcon_Lv_MAX");
        else
            _level.SetTextWithId("Scene_Skill_SkillIcon_Lv", SkillExtension.GetDisplaySkillLevel(skill));
    }

    public void OnSkillClick() => _onClick?.Invoke(this);

    public void SetOutline(bool on) => _outline.active = on;
}
