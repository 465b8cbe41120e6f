namespace Game.Features.Training.Skills;

/// <summary>A place for a skill that the boxer fights with. While a skill waits for a place, the free ones are lit.</summary>
public sealed class UISkillTreeSlot : SceneComponent
{
    public int slotIdx;
    public UISprite _icon = null!;
    public SceneObject _closed = null!, _empty = null!, _chosen = null!, _outline = null!;
    public UILabel _level = null!;

    /// <summary>Shines when the place has just opened.</summary>
    public SceneObject _effect = null!;

    public BaseSkillItem? SlotSkill { get; private set; }

    public bool isLock { get; private set; }

    /// <summary>Takes the skill that waits for a place.</summary>
    [Runtime]
    public bool selectable
    {
        get => _outline.active;
        set => _outline.active = value && !isLock && slotIdx != SkillTable.STANCE_SLOTIDX;
    }

    public void Refresh(AccountCharacterData boxer, SkillItemData? current)
    {
        isLock = boxer.GetEquippedSkillSlot(slotIdx) == null;
        SlotSkill = boxer.GetEquippedSkill(slotIdx);
        _closed.active = isLock;
        _empty.active = !isLock && SlotSkill == null;
        _chosen.active = SlotSkill != null && SlotSkill.data == current;
        _icon.sceneObject.active = SlotSkill != null;
        _level.text = SlotSkill != null ? $"{SkillExtension.GetDisplaySkillLevel(SlotSkill)}" : "";
        if (SlotSkill?.data is { } row)
            _icon.SetSprite(row.Skill_ImgName);
    }

    public void PlayEffect() => (_effect.active, _effect.active) = (false, true);

    public void OnClickSlot() => sceneObject.GetAbove<UISkillTreePanel>()?.SelectedSkillSlot(this);
}
