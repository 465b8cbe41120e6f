namespace Game.Features.Boxes.Opening;

/// <summary>Gear, things to use up, gold. The best piece can be put on at once.</summary>
public class UIRewardBoxOpenPopup : UIBoxOpenPopupBase
{
    bool _isVictoryPackageBox => BoxRow?.BoxID == TimeBox.GetWinningBoxData()?.BoxID;

    /// <summary>Into the first place that is free, or in place of the first piece of its kind.</summary>
    public override void OnClickWear()
    {
        var boxer = AccountDataManager.UserData!.MainCharacterID;
        if (Chosen == null || GameItemManager.GetGearItemFromSn(Chosen.InventorySN) is not { } gear || UIBoxPiece.PlaceFor(gear, boxer) is not { } place
            || !GameItemManager.CheckGloveCost(gear.sn, place, boxer))
            return;
        GameItemManager.instance.RequestEquipGearSlot(boxer, place, gear.sn, (result, _) =>
        {
            if (result.isSuccess && !isGone)
                OnPopupCancel();
        });
    }

    public override void OnPopupCancel()
    {
        base.OnPopupCancel();
        OutGameTutorialManager.instance.Check(CheckTimingType.BUTTON_REWARDBOXOPENPOPUP_CLAIMALL);
        if (OutGameTutorialManager.instance.IsTeaching)
            return;

        // Whoever has filled the winner's box may have used all his energy for it.
        var next = _isVictoryPackageBox ? UIContentsShortCutPopup.Offer : (Action?)null;
        if (!UIFacebookConnectPopup.Offer(next))
            next?.Invoke();
    }

    protected override bool HasRoom() => BoxRow is not { InventoyCheckValue: > 0 and var room } || UIPopupShortcut.CheckGearInventory(room, skipPopup: true, onHCShort: null);
}

/// <summary>Chips. Those above the limit became points.</summary>
public sealed class UIBioGearBoxOpenPopup : UIRewardBoxOpenPopup
{
    protected override (string text, long amount) Exchange => ("Popup_Box_Mileage", Contents._rewardTotal.Where(reward => reward.TYPE == RewardTypes.REWARD_BIO)
        .Sum(reward => (BioGearTable.Instance.GetBioGear(reward.ID)?.BioGearMileageValue ?? 0L) * Math.Max(0, reward.InventorySN - reward.VALUE)));

    protected override bool HasRoom() => true;
}
