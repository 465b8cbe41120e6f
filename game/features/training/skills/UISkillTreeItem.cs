namespace Game.Features.Training.Skills;

/// <summary>One skill in the tree, with the line that leads to it from the skill above.</summary>
public sealed class UISkillTreeItem : UITreeNode
{
    public int skill_id;
    public UISprite _icon = null!, _frame = null!;
    public UITreeLine _line = null!;
    public UILabel _name = null!;
    public SceneObject _lock = null!, _new = null!, _equip = null!, _select = null!;

    /// <summary>It goes well with the stance that the boxer wears.</summary>
    public SceneObject _synergyGuide = null!;

    /// <summary>What the boxer knows, what he could learn now, and what is closed.</summary>
    public Color known, open, closed, lit;

    public SkillItemData? Data => SkillTable.Instance.Get(skill_id);

    public void Refresh(AccountCharacterData boxer)
    {
        if (Data is not { } row)
            return;

        var owned = boxer.GetOwnedSkill(row.Skill_ID);
        var isOpen = boxer.IsUnlockSkill(row.Skill_ID);
        sceneObject.name = $"{row.Skill_ID}";
        _icon.SetSprite(row.Skill_ImgName);
        _icon.color = owned != null ? known : open;
        _icon.sceneObject.active = owned != null || isOpen;
        _lock.active = !_icon.sceneObject.active;
        _frame.color = owned != null ? lit : isOpen ? open : closed;
        _line.sceneObject.active = !row.isRoot;
        (charactorData, parents) = (boxer, [.. row.Parent_Skill_IDs.Where(id => id != 0).Select(id => new ParentTreeLine { skillID = id, lines = [_line] })]);
        SetLine(owned != null);
        _name.text = $"{StringTable.Instance.GetItem(row.Name)}\n[9DB0A7]{LevelText(row, owned, isOpen)}[-]";
        _name.color = owned != null || isOpen ? known : open;
        _equip.active = boxer.IsEquippedSkill(row.Skill_ID);
        _synergyGuide.active = owned != null && SkillUtility.IsActiveSynergy(boxer.GetEquippedSkillSlots(), row.Skill_ID);
        RefreshNewIcon(boxer.ID);
    }

    public void RefreshNewIcon(int boxer) => _new.active = NotificationManager.Skill.IsExist(skill_id, boxer);

    public void OnClickSkill() => sceneObject.GetAbove<UISkillTreePanel>()?.OnClickSkillTreeItem(this);

    static string LevelText(SkillItemData row, BaseSkillItem? owned, bool isOpen)
    {
        if (owned != null)
            return owned.GetSkillTotalLevel() >= row.MaxLevel ? StringTable.Instance.GetItem("Scene_Skill_SkillIcon_Lv_MAX")
                : StringTable.Instance.Format("Scene_Skill_SkillIcon_Lv", SkillExtension.GetDisplaySkillLevel(owned)) ?? "";
        return isOpen ? StringTable.Instance.GetItem("Scene_Skill_Tree_Open")
            : row.isRoot ? StringTable.Instance.Format("Scene_Skill_Tree_AtLevel", row.Unlock_LV) ?? "" : "";
    }
}

/// <summary>Four skills that lead from one to the next.</summary>
public sealed class UISkillBranch : SceneComponent
{
    public int[] ids = [];
    public UISkillTreeItem[] _skills = [];

    public IEnumerable<UISkillTreeItem> Skills => _skills.Zip(ids, (item, id) =>
    {
        item.skill_id = id;
        return item;
    });
}
