namespace Game.Features.Training.Skills;

public sealed partial class UISkillTreePanel         // UISkillTreePanel.Slots.cs: what the boxer takes into the ring
{
    /// <summary>What he knew when the player came.</summary>
    HashSet<int> _known = [];

    /// <summary>The chosen skill waits for a place, and the next click on one decides.</summary>
    [Runtime] public bool isSelectSkillSlot { get; private set; }

    public void SelectedSkillSlot(UISkillTreeSlot slot)
    {
        // The place of his stance takes nothing else.
        if (isSelectSkillSlot && slot.stance)
            return;

        if (isSelectSkillSlot && slot.selectable && currentSkillTreeItem is { } item)
            SkillService.EquipSkill(selectedCharacterId, item._skill_id, slot.slotIndex, OnSkillEquipChanged);
        else if (slot.isLock)
        {
            // Whoever buys a place needs nobody to stay at home for it.
            SetSelectSkillSlot(false);
            OpenNextSlot();
        }
        else if (slot.SlotSkill is { } skill)
            MoveSkillTreeItem(skill.Skill_ID);
    }

    /// <summary>Into the first free place. When all are taken, the player says which skill stays at home.</summary>
    public void OnSkillEquip(BaseSkillItem skill)
    {
        if (Boxer is not { } boxer)
            return;

        if (boxer.GetEquippedSkillSlots().Find(slot => slot.EquippedSkillId == skill.Skill_ID) is { } used)
            SkillService.UnEquipSkill(boxer.ID, used.SlotIdx, OnSkillEquipChanged);
        else if (boxer.FindSkillSlotToEquip(skill) is { } free)
            SkillService.EquipSkill(boxer.ID, skill.Skill_ID, free.SlotIdx, OnSkillEquipChanged);
        else
        {
            SetSelectSkillSlot(true);
            "Scene_Skill_ChoosePlace".ShowToast();
        }
    }

    /// <summary>No skill waits for a place any more.</summary>
    public void OnDetailPopupExit() => SetSelectSkillSlot(false);

    /// <summary>Whoever leaves with something new that he doesn't take along is asked once.</summary>
    public bool Back()
    {
        var learned = Boxer?.UnusedSkills.FirstOrDefault(skill => !_known.Contains(skill.Skill_ID));
        RememberSkills();
        if (learned == null)
            return false;
        UIPopupShortcut.ShowRemindEquipSkill(Boxer!.FindSkillSlotToEquip(learned)!.SlotIdx, () => OnSkillEquip(learned), GameManager.OnBackButton);
        return true;
    }

    void RememberSkills() => _known = Boxer?.OwnedSkillDict.Keys.ToHashSet() ?? [];

    void SetSelectSkillSlot(bool on)
    {
        isSelectSkillSlot = on;
        foreach (var slot in skillSlotList)
            slot.selectable = on;
    }

    void OnSkillEquipChanged(QuorinsResult result, SkillSlotItem? slot)
    {
        SetSelectSkillSlot(false);
        if (result.isSuccess)
        {
            _upgradePopup.OnEquipChanged();
            ShowIdle();
        }
        After(result);
    }

    /// <summary>He stands as his stance wants it.</summary>
    void ShowIdle()
    {
        if (Boxer is { } boxer)
            GameManager.player.OrNull()?.Idle(SkillUtility.GetIdleAnimation(boxer.GetEquippedSkills()));
    }

    void NewSkillSlotEffect(int slotIndex) => Array.Find(skillSlotList, slot => slot.slotIndex == slotIndex)?.PlayEffect();

    /// <summary>The places open one after the other, for all boxers of the player.</summary>
    void OpenNextSlot()
    {
        if (Boxer?.GetPurchasableSlot() is { } next)
            UIPopupUtil.ShowSkillSlotPurchasePopup(next, () => OnPurchaseClick(next));
    }

    void OnPurchaseClick(SkillSlotItemData next)
    {
        if (!UIPopupShortcut.CheckMoney(next.Price, next.PriceType))
            return;

        UIPopupManager.instance.ClosePopup();
        SkillService.PurchaseSlot((byte)next.SlotIdx, result =>
        {
            After(result);
            if (!result.isSuccess || isGone)
                return;

            NewSkillSlotEffect(next.SlotIdx);

            // What could lie there is shown next. If he leaves it at home, he is asked about it.
            if (Boxer is { } boxer && SkillAdvice.ForNewPlace(boxer) is { } skill)
            {
                _known.Remove(skill.Skill_ID);
                MoveSkillTreeItem(skill.Skill_ID);
            }
        });
    }
}
