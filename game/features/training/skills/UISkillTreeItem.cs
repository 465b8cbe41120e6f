namespace Game.Features.Training.Skills;

/// <summary>A skill in the list: owned, open to learn, or closed.</summary>
public sealed class UISkillTreeItem : SceneComponent
{
    Action? _onClick;

    public UISprite _icon = null!;
    public UILabel _level = null!;
    public SceneObject _used = null!, _locked = null!, _chosen = null!, _open = null!;

    public void Show(AccountCharacterData boxer, SkillItemData row, bool isChosen, Action<SkillItemData> onClick)
    {
        var owned = boxer.GetOwnedSkill(row.Skill_ID);
        sceneObject.name = $"{row.Skill_ID}";
        _icon.SetSprite(row.Skill_ImgName);
        _icon.alpha = owned != null ? 1 : 0.45f;
        _level.text = owned != null ? $"{SkillExtension.GetDisplaySkillLevel(owned)}" : "";
        _used.active = boxer.IsEquippedSkill(row.Skill_ID);
        _locked.active = owned == null && !boxer.IsUnlockSkill(row.Skill_ID);
        _open.active = owned == null && !_locked.active && boxer.GetSkillPoint() >= row.PurchasePriceValue;
        (_chosen.active, _onClick) = (isChosen, () => onClick(row));
    }

    public void OnClickSkill() => _onClick?.Invoke();
}

/// <summary>A place for a skill that the boxer fights with.</summary>
public sealed class UISkillTreeSlot : SceneComponent
{
    SkillItemData? _skill;
    bool _isOpen;

    public int slotIdx;
    public UISprite _icon = null!;
    public SceneObject _closed = null!, _chosen = null!;

    public void Show(bool isOpen, SkillItemData? skill, SkillItemData? current)
    {
        (_isOpen, _skill) = (isOpen, skill);
        _closed.active = !isOpen;
        _chosen.active = skill != null && skill == current;
        _icon.sceneObject.active = skill != null;
        if (skill != null)
            _icon.SetSprite(skill.Skill_ImgName);
    }

    public void OnClickSlot()
    {
        if (sceneObject.GetAbove<UISkillTreePanel>() is not { } panel)
            return;

        if (!_isOpen)
            panel.OpenSlot(slotIdx);
        else if (_skill != null)
            panel.Choose(_skill);
    }
}

/// <summary>Opens one kind of skills.</summary>
public sealed class UISkillTreeTab : SceneComponent
{
    public int index;
    public SceneObject _selected = null!;

    public void OnClickTab() => sceneObject.GetAbove<UISkillTreePanel>()?.Select(index);
}
