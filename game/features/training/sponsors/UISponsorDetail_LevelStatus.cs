namespace Game.Features.Training.Sponsors;

/// <summary>How well a sponsor knows the player, how far the next level is or, after the last, the next gift; and the button that takes it.</summary>
public sealed class UISponsorDetail_LevelStatus : SceneComponent
{
    const string SPONSOR_LEVELUP_POPUP_NAME = "SponsorUpgradePopup";
    const string SPONSOR_LEVEL = "Scene_SponsorDetail_LevelUI_CurrentVipLevel", SPONSOR_MAXLEVEL = "Scene_SponsorDetail_LevelUI_CurrentVipLevel_Max",
        SPONSOR_MAX = "Scene_SponsorDetail_LevelUI_State_MaxVipLevel";
    const string SPONSOR_LEVELUP_EXP = "Scene_SponsorDetail_LevelUI_CurrentVipEXP", SPONSOR_LEVELUP_POSSIBLE = "Scene_SponsorDetail_LevelUI_LevelUpPosible";
    const string SPONSOR_MAXLEVELPHASE_EXP = "Scene_SponsorDetail_LevelUI_MaxVipExp", SPONSOR_MAXLEVELPHASE_POSSIBLE = "Scene_SponsorDetail_LevelUI_MaxLevelRewardPosible",
        SPONSOR_MAXLEVELPHASE_HEADER = "Scene_SponsorDetail_LevelUI_State_MaxLevel";

    UserSponsorOption? _userSponsorOption;
    Action? _onClickComplete;

    public UILabel _sponsorLevelLabel = null!, _sponsorMaxLevelLabel = null!, _sponsorExpLabel = null!, _sponsorMaxLevelExpHeaderLabel = null!;

    /// <summary>In place of the experience once there is enough.</summary>
    public UILabel _nextRewardPossibleLabel = null!;
    public ProgressBar _sponsorExpSlider = null!;
    public UICustomButton _completeButton = null!;
    public UILabel _caption = null!;

    public void Active(UserSponsorOption option, Action onClickComplete)
    {
        (_userSponsorOption, _onClickComplete) = (option, onClickComplete);
        var status = UISponsorDetailPanel.GetUserSponsorStatus(option);
        var isComplete = status is UISponsorDetailPanel.eUserSponsorStatus.LevelUp_Complete or UISponsorDetailPanel.eUserSponsorStatus.MaxLevelPhase_Complete;
        _sponsorLevelLabel.SetTextWithId(option.Level < 1 ? UISponsorGrade.UNKNOWN_KEY : option.IsMaxLevel ? SPONSOR_MAXLEVEL : SPONSOR_LEVEL, option.Level);
        _sponsorMaxLevelLabel.text = option.IsMaxLevel ? StringTable.Instance.Format(SPONSOR_MAX, option.MaxLevel) ?? "" : "";
        _sponsorMaxLevelExpHeaderLabel.text = option.IsMaxLevel ? StringTable.Instance.GetItem(SPONSOR_MAXLEVELPHASE_HEADER) : "";
        (_sponsorExpLabel.sceneObject.active, _nextRewardPossibleLabel.sceneObject.active) = (!isComplete, isComplete);
        _sponsorExpLabel.SetTextWithId(option.IsMaxLevel ? SPONSOR_MAXLEVELPHASE_EXP : SPONSOR_LEVELUP_EXP, option.Exp, option.NextRequiredExp);
        _nextRewardPossibleLabel.SetTextWithId(option.IsMaxLevel ? SPONSOR_MAXLEVELPHASE_POSSIBLE : SPONSOR_LEVELUP_POSSIBLE);
        _sponsorExpSlider.value = Math.Min(1, option.ExpFactor);
        _caption.SetTextWithId(CaptionOf(option));
        _completeButton.isEnabled = isComplete;
        _completeButton.SetDisableToastStringID("Scene_Sponsor_Hint");
    }

    public void OnClickComplete() => Complete(_userSponsorOption!, () =>
    {
        if (!isGone)
            _onClickComplete?.Invoke();
    });

    /// <summary>Takes what a sponsor is ready to do: his next level or, after the last, a gift.</summary>
    public static void Complete(UserSponsorOption before, Action onComplete) => SponsorManager.instance.RequestLevelComplete(before, mine =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        if (before.IsMaxLevel)
        {
            var toast = ToastCommonRewardIcon.Create(RewardTable.Instance.GetPackageItem(before.NextRewardPackateId) ?? []);
            toast.SetText(StringTable.Instance.Format("Scene_Sponsor_Gift", StringTable.Instance.GetItem(before.Name)) ?? "");
            toast.ShowCommonRewardIcon();
        }
        else
            UIPopupUtil.ShowPopup(SPONSOR_LEVELUP_POPUP_NAME, new()
            {
                { UISponsorUpgradePopup.PREV_SPONSOR_OPTION_KEY, before }, { UISponsorUpgradePopup.CURRENT_SPONSOR_OPTION_KEY, mine.GetUserSponsrOption(before.VipId) },
            });
        onComplete();
    });

    /// <summary>The button for that.</summary>
    public static string CaptionOf(UserSponsorOption option) => option.IsMaxLevel ? "Scene_SponsorDetail_LevelUI_TakeGift" : "Scene_Coach_LevelUp";
}
