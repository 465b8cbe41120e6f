namespace Game.Match.Waiting;

/// <summary>A boxer's chip, and the super combo that it brings.</summary>
public sealed class OpponentPreviewBio : SceneComponent
{
    UIOpponentSkillListItem? listItem;

    /// <summary>Left out where it stands among the gear.</summary>
    public UIBioGearItem? chip;

    /// <summary>The place of the super combo.</summary>
    public SceneObject slot = null!;

    public void Init(stOpponentData data) => Init(data.bioslot);

    /// <param name="bioInfos">The first one is worn.</param>
    public void Init(List<BioInfo> bioInfos)
    {
        ResetBioSlot();
        chip?.sceneObject.active = bioInfos.Count > 0;
        if (bioInfos is not [var worn, ..])
            return;

        chip?.SetBioInfo(worn);
        if (BioGearTable.Instance.GetBioGear(worn.item_id) is { SuperComboSkill_ID: var superComboID } && SuperComboSkillTable.Instance.GetSuperComboSkillData(superComboID) is { } superComboData)
            AttachIcon(superComboID, Math.Max(1, worn.item_level), BioGearManager.GetBioGearMaxLevel(worn.item_id), superComboData);
    }

    public void ResetBioSlot()
    {
        listItem.OrNull()?.sceneObject.Destroy();
        listItem = null;
    }

    void AttachIcon(int superComboID, int superComboLevel, int maxLevel, SuperComboSkillData superComboData)
    {
        listItem = UIOpponentSkillListItem.Create(slot);
        listItem.Init(superComboID, superComboLevel, superComboLevel == maxLevel, superComboData.SuperComboSkillIconName);
        listItem.sceneObject.active = true;
    }
}
