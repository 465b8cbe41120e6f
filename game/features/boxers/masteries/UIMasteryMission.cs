namespace Game.Features.Boxers.Masteries;

/// <summary>What opens a mastery, how far the player is in that, and what it costs not to wait for it.</summary>
public sealed class UIMasteryMission : SceneComponent
{
    CharacterMasteryData _mastery = null!;

    public UILabel _condition = null!, _count = null!;
    public ProgressBar _progress = null!;
    public UIPriceItem _openNow = null!;

    [Runtime] public Action<CharacterMasteryData>? Opened { get; set; }

    static CharacterMasteryManager Manager => CharacterMasteryManager.instance;

    static CharacterMasteryMissionManager Missions => CharacterMasteryMissionManager.instance;

    public void SetOpenMissionCondition(CharacterMasteryData mastery)
    {
        _mastery = mastery;
        var (current, target) = (Missions.GetMissionCurProgress(mastery.MasteryMissionID), Missions.GetMissionMaxProgress(mastery.MasteryMissionID));
        var shown = Math.Min(current, target);
        _condition.text = StringTable.Instance.Format(Missions.GetMissionText(mastery.MasteryMissionID), mastery.CharacterID, target) ?? "";
        _count.text = StringTable.Instance.Format("Scene_CharacterMastery_LabelMasteryMissionCount", shown, target) ?? "";
        _progress.value = target > 0 ? shown / (float)target : 0;

        var isHired = AccountDataManager.UserData?.GetCharacterData(mastery.CharacterID) != null;
        _openNow.SetPrice(mastery.SkipPriceType, mastery.SkipLevelPrice, isHired ? "FeedbackToast_SlotLockMasteryCondition" : "FeedbackToast_NoCharacter");
        _openNow.SetButtonEnabled(isHired && Manager.IsThisSlotOpened(mastery.CharacterMasteryId) && !Manager.IsOwnedMastery(mastery.CharacterMasteryId));
    }

    public void OnClickOpenNowButton() => ResourceShortage.CheckHardCurrency(_mastery.SkipLevelPrice, () =>
    {
        var mastery = _mastery;
        CharacterMasteryService.RequestOpenMastery(mastery.CharacterMasteryId, true, _ =>
        {
            Manager.RefreshNotificationIcons(mastery.CharacterMasteryId);
            Opened?.Invoke(mastery);
        });
    });
}
