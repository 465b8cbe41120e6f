namespace Game.Features.Boxes.Opening;

/// <summary>Chips. Those above the limit became points.</summary>
public sealed class UIBioGearBoxOpenPopup : UIRewardBoxOpenPopup
{
    protected override (string text, long amount) Exchange => ("Popup_Box_Mileage", _rewardTotal.Where(reward => reward.TYPE == RewardTypes.REWARD_BIO)
        .Sum(reward => (BioGearTable.Instance.GetBioGear(reward.ID)?.BioGearMileageValue ?? 0L) * Math.Max(0, reward.InventorySN - reward.VALUE)));

    protected override bool HasRoom() => true;
}
