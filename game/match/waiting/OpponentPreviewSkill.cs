namespace Game.Match.Waiting;

/// <summary>The skills that a boxer uses, what his way of fighting is worth against the other one, and whether his gear forms a set.</summary>
public sealed class OpponentPreviewSkill : SceneComponent
{
    readonly List<UIOpponentSkillListItem> _listItems = [];

    /// <summary>The place of each slot.</summary>
    public SceneObject[] _skillSlots = [];
    public SceneObject toggleGearSet = null!;

    /// <summary>His stance beats the other's, or is beaten by it.</summary>
    public SceneObject arrowUp = null!, arrowDown = null!;

    public void Init(stOpponentData data)
    {
        if (_listItems.Count == 0)
            CreateSlotItems();

        toggleGearSet.active = data.gearSet != null;
        _listItems.SafeSetActives(false);
        foreach (var slot in data.skillSlots)
            SetSkillSlot(data.skills.Find(skill => skill.Skill_ID == slot.EquippedSkillId), slot.SlotIdx);
        HideStanceAdvantage();
    }

    public void ShowStanceAdvantage(bool isAdv) => (arrowUp.active, arrowDown.active) = (isAdv, !isAdv);

    public void HideStanceAdvantage() => arrowUp.active = arrowDown.active = false;

    void CreateSlotItems()
    {
        foreach (var (row, place) in SkillTable.Instance.Slots.Zip(_skillSlots))
            if (row.IsShow)
                _listItems.Add(UIOpponentSkillListItem.Create(place));
    }

    /// <param name="slotIdx">From 1 on.</param>
    void SetSkillSlot(BaseSkillItem? skill, int slotIdx)
    {
        if (skill == null || _listItems.ElementAtOrDefault(slotIdx - 1) is not { } item)
            return;

        item.Init(skill);
        item.sceneObject.active = true;
    }
}
