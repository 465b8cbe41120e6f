namespace Game.Features.Leagues.Opponents;

/// <summary>The super combo that a boxer's chip brings.</summary>
public sealed class OpponentPreviewBio : SceneComponent
{
    UIOpponentSkillListItem? listItem;

    public void Init(stOpponentData data) => Init(data.bioslot);

    public void Init(List<BioInfo> bioInfos)
    {
        ResetBioSlot();
        if (bioInfos is not [var chip, ..] || BioGearTable.Instance.GetBioGear(chip.item_id) is not { } row
            || SuperComboSkillTable.Instance.GetSuperComboSkillData(row.SuperComboSkill_ID) is not { } superComboData)
            return;

        listItem = UIOpponentSkillListItem.Create(sceneObject);
        var level = Math.Max(1, chip.item_level);
        listItem.Init(row.SuperComboSkill_ID, level, level == BioGearManager.GetBioGearMaxLevel(chip.item_id), superComboData.SuperComboSkillIconName);
        listItem.sceneObject.active = true;
    }

    public void ResetBioSlot()
    {
        listItem.OrNull()?.sceneObject.Destroy();
        listItem = null;
    }
}
