namespace Game.Features.Gear.Rack;

public sealed class BioCollectionRewardListItem : SceneComponent
{
    public UILabelHelper _labelChipBoardLevel = null!;
    public UILabel _labelGroupName = null!, _labelGroupValue = null!;

    public void Set(BioGearCollectionAbilityData abil, int chipBoardLevel)
    {
        _labelChipBoardLevel.SetTextWithId("Popup_NewChipBoradAbility_AcqList_AcqLevel", [chipBoardLevel]);
        _labelGroupName.text = BioOptionDesc.GroupName(abil);
        _labelGroupValue.SetTextWithId("Popup_NewChipBoradAbility_AcqList_AcqMainAbilityValue_Color", BioOptionDesc.MainValue(abil));
    }
}
