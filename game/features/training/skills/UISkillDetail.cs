namespace Game.Features.Training.Skills;

/// <summary>A skill closely: what it does, how well the boxer knows it, and what he can do about it.</summary>
public sealed class UISkillDetail : SceneComponent
{
    public UILabel _name = null!, _desc = null!, _condition = null!;
    public UISkillAbilityItem[] _abilities = [];
    public UICustomButton _learn = null!;
    public UILabelHelper _learnPrice = null!;
    public SceneObject _use = null!, _putAway = null!;

    public void Show(AccountCharacterData boxer, SkillItemData row)
    {
        var owned = boxer.GetOwnedSkill(row.Skill_ID);
        var isOpen = owned != null || boxer.IsUnlockSkill(row.Skill_ID);
        _name.text = StringTable.Instance.GetItem(row.Name);
        _desc.text = StringTable.Instance.GetItem(row.SkillDescID);
        _condition.text = isOpen ? "" : ConditionOf(row);

        var isUsed = boxer.IsEquippedSkill(row.Skill_ID);
        _learn.sceneObject.active = owned == null && isOpen;
        _learn.isEnabled = boxer.GetSkillPoint() >= row.PurchasePriceValue;
        _learn.SetDisableToastStringID("FeedbackToast_NoSkillPoints");
        _learnPrice.DoRefresh([row.PurchasePriceValue]);
        (_use.active, _putAway.active) = (owned != null && !isUsed, isUsed && row.Skill_Type != SkillType.STANCE);
        for (var i = 0; i < _abilities.Length; i++)
            _abilities[i].Show(row, i, owned, boxer.GetSkillPoint());
    }

    /// <summary>A level of the player, or what must be known before.</summary>
    static string ConditionOf(SkillItemData row)
    {
        if (row.isRoot)
            return StringTable.Instance.Format("Scene_Skill_OpensAtLevel", row.Unlock_LV) ?? "";

        var parent = row.Parent_Skill_IDs[0];
        var name = parent > 0 ? StringTable.Instance.GetItem(SkillTable.Instance.Get(parent)?.Name ?? "")
            : SkillUtility.ParseParentIDToControl(parent) is >= SkillControlType.JAB and <= SkillControlType.UPPERCUT and var punch ? StringTable.Instance.GetItem($"Scene_Skill_Group_{punch}")
            : "";
        return StringTable.Instance.Format("Scene_Skill_OpensWith", row.Unlock_LV, name) ?? "";
    }
}

/// <summary>One of a skill's three abilities, with the way to its next level.</summary>
public sealed class UISkillAbilityItem : SceneComponent
{
    int _index;

    public UILabel _title = null!, _value = null!;
    public UICustomButton _up = null!;
    public UILabelHelper _price = null!;

    public void Show(SkillItemData row, int index, BaseSkillItem? owned, int points)
    {
        _index = index;
        var id = row.Abilities[index];
        var level = owned?.GetAbilityLevel(id) ?? 0;
        var ability = SkillTable.Instance.GetSkillAbilityItemData(id, level);
        sceneObject.active = ability != null;
        if (ability == null)
            return;

        var isLast = level >= SkillTable.Instance.GetAbilityMaxLevel(id);
        _title.text = StringTable.Instance.Format("Scene_Skill_AbilityAndLevel", StringTable.Instance.GetItem(ability.Ability_Title), level + 1) ?? "";
        _value.text = StringTable.Instance.Format(ability.DescStringID, ability.AbilityValue) ?? "";
        _up.sceneObject.active = owned != null && !isLast;
        _up.isEnabled = points >= ability.UpgradePriceValue;
        _up.SetDisableToastStringID("FeedbackToast_NoSkillPoints");
        _price.DoRefresh([ability.UpgradePriceValue]);
    }

    public void OnClickUp() => sceneObject.GetAbove<UISkillTreePanel>()?.Train(_index);
}
