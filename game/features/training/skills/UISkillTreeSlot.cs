namespace Game.Features.Training.Skills;

/// <summary>A place for a skill that the boxer fights with. While a skill waits for a place, the free ones are lit.</summary>
public sealed class UISkillTreeSlot : SceneComponent
{
    public int slotIndex;
    public UISkillIcon skillIcon = null!;
    public SceneObject lockIcon = null!, indicator = null!, _chosen = null!, outlineSprite = null!;

    /// <summary>What the next place costs.</summary>
    public UILabelHelper cost = null!;

    /// <summary>The sign of the boxer's stance, while the skill suits it.</summary>
    public UISprite synergy = null!;

    /// <summary>Shines when the place has just opened.</summary>
    public SceneObject effect = null!;

    public BaseSkillItem? SlotSkill => skillIcon.skill;

    public bool isLock { get; private set; }

    public bool stance => slotIndex == SkillTable.STANCE_SLOTIDX;

    /// <summary>Takes the skill that waits for a place.</summary>
    [Runtime]
    public bool selectable
    {
        get => outlineSprite.active;
        set => outlineSprite.active = value && !isLock && !stance;
    }

    public void Refresh(AccountCharacterData boxer, SkillItemData? current)
    {
        isLock = boxer.GetEquippedSkillSlot(slotIndex) == null;
        skillIcon.SetSkillIcon(boxer.GetEquippedSkill(slotIndex));
        lockIcon.active = isLock;
        indicator.active = !isLock && SlotSkill == null;
        _chosen.active = SlotSkill != null && SlotSkill.data == current;
        synergy.sceneObject.active = SlotSkill != null && SkillUtility.IsActiveSynergy(boxer.GetEquippedSkillSlots(), SlotSkill.Skill_ID);
        synergy.SetSprite(SkillTable.Instance.GetSynergyEffectName(SlotSkill?.Skill_ID ?? 0));
        SetUnlockPrice(isLock ? boxer.GetPurchasableSlot()?.Price ?? 0 : 0);
    }

    public void PlayEffect() => (effect.active, effect.active) = (false, true);

    public void OnClick() => sceneObject.GetAbove<UISkillTreePanel>()?.SelectedSkillSlot(this);

    void SetUnlockPrice(int unlockPrice)
    {
        cost.sceneObject.active = unlockPrice > 0;
        cost.DoRefresh([unlockPrice]);
    }
}
