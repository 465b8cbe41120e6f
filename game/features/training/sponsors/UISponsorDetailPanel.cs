namespace Game.Features.Training.Sponsors;

/// <summary>One of the four sponsors: how well he knows the player, what he gives, what impresses him, and his gear. The boxer may wear his badge.</summary>
public sealed class UISponsorDetailPanel : UIPanelActivity
{
    /// <summary>What can be done with a sponsor: nothing yet, or the next level and, after the last, the next gift.</summary>
    public enum eUserSponsorStatus
    {
        LevelUp_Processing,
        LevelUp_Complete,
        MaxLevelPhase_Process,
        MaxLevelPhase_Complete,
    }

    const string BENEFIT_POPUP_NAME = "SponsorEffectDetialPopup", REWARD_POPUP_NAME = "SponsorRewardListPopup";

    UserSponsorOption? _userSponsorOption;

    public UISponsorCard[] _sponsors = [];
    public UITabButton _experienceTabToggle = null!, _collectionTabToggle = null!;
    public UISponsorDetail_Experience _experienceInfo = null!;
    public UISponsorDetail_Collection _collectionInfo = null!;
    public UISponsorInfo _info = null!;
    public UISponsorDetail_LevelStatus _userLevelStatus = null!;
    public UISponsorDetail_Benefit _benefitInfo = null!;

    /// <summary>What comes with his next step.</summary>
    public UIArcadeRewardContainer _commonRewardIcon = null!;
    public UICustomButton _wear = null!;
    public SceneObject _leave = null!;

    public override void HandleContext(Intent it) => _userSponsorOption = it.Get(SponsorManager.USER_SPONSOR_OPTION_KEY) ?? _userSponsorOption;

    public override IBackup Backup() => new BackupData(_userSponsorOption);

    /// <summary>Whoever comes back sees the same sponsor.</summary>
    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is BackupData { userSponsorOption: { } before })
            Choose(before);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _experienceTabToggle.onTrigger = _ => OnClickExperienceTab();
        _collectionTabToggle.onTrigger = _ => OnClickCollectionTab();
        OnClickExperienceTab();

        // Without a word from whoever opens it: the one whose badge he wears.
        var id = _userSponsorOption?.VipId ?? GearBoxer.Data?.PresetData.equip_vipid ?? 0;
        if ((SponsorManager.UserSponsorDataGroup.GetUserSponsrOption(id) ?? SponsorManager.UserSponsorDataGroup.All.FirstOrDefault()) is { } option)
            Choose(option);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (SponsorManager.UserSponsorDataGroup.GetUserSponsrOption(_userSponsorOption?.VipId ?? 0) is not { } option)
            return;

        _userSponsorOption = option;
        var worn = GearBoxer.Data?.PresetData.equip_vipid ?? 0;
        foreach (var (card, other) in _sponsors.Zip(SponsorManager.UserSponsorDataGroup.All))
            card.Show(other, isChosen: other.VipId == option.VipId, isWorn: other.VipId == worn, () => Choose(other));

        _info.Set(option);
        _userLevelStatus.Active(option, Refresh);
        _benefitInfo.Active(option.IsEquippable ? option : option.Group.MakeSponsorOption(1));
        _commonRewardIcon.Set(RewardTable.Instance.GetPackageItem(option.NextRewardPackateId));
        (_wear.sceneObject.active, _leave.active) = (worn != option.VipId, worn == option.VipId);
        _wear.isEnabled = option.IsEquippable;
        _wear.SetDisableToastStringID("FeedbackToast_LockedSponsor");
    }

    public static eUserSponsorStatus GetUserSponsorStatus(UserSponsorOption option) => (option.IsMaxLevel, option.ExpFactor >= 1) switch
    {
        (false, false) => eUserSponsorStatus.LevelUp_Processing,
        (false, true) => eUserSponsorStatus.LevelUp_Complete,
        (true, false) => eUserSponsorStatus.MaxLevelPhase_Process,
        (true, true) => eUserSponsorStatus.MaxLevelPhase_Complete,
    };

    public void OnClickExperienceTab() => SetTab(isCollection: false);

    public void OnClickCollectionTab() => SetTab(isCollection: true);

    public void OnClickBenefitPopup() => ShowPopup(BENEFIT_POPUP_NAME);

    public void OnClickRewardPopup() => ShowPopup(REWARD_POPUP_NAME);

    public void OnClickWear() => Equip(_userSponsorOption!.VipId);

    public void OnClickLeave() => Equip(0);

    void Equip(int vipId) => SponsorManager.instance.Equip(GearBoxer.Id, vipId, result =>
    {
        if (!result.isSuccess || isGone)
            return;
        Sounds.Play("Global_UI_Costume_Equip");
        Refresh();
    });

    void ShowPopup(string name) => UIPopupUtil.ShowPopup(name, new() { { SponsorManager.USER_SPONSOR_OPTION_KEY, _userSponsorOption! } });

    void Choose(UserSponsorOption option)
    {
        _userSponsorOption = option;
        _experienceInfo.Init(option.Group);
        _collectionInfo.Init(option.Group);
        Refresh();
    }

    void SetTab(bool isCollection)
    {
        (_experienceTabToggle.isChecked, _collectionTabToggle.isChecked) = (!isCollection, isCollection);
        (_experienceInfo.sceneObject.active, _collectionInfo.sceneObject.active) = (!isCollection, isCollection);
    }

    sealed record BackupData(UserSponsorOption? userSponsorOption) : IBackup;
}

/// <summary>One of the sponsors, to choose from.</summary>
public sealed class UISponsorCard : SceneComponent
{
    Action? _onClick;

    public UISprite _brand = null!;
    public UILabel _what = null!;
    public ProgressBar _bar = null!;
    public SceneObject _chosen = null!, _worn = null!, _notice = null!;

    public void Show(UserSponsorOption option, bool isChosen, bool isWorn, Action onClick)
    {
        _brand.SetSprite(option.Icon);
        _what.SetTextWithId("Common_Level", option.Level);
        _bar.value = Math.Min(1, option.ExpFactor);
        (_chosen.active, _worn.active, _notice.active, _onClick) = (isChosen, isWorn, option.ExpFactor >= 1, onClick);
    }

    public void OnClickRow() => _onClick?.Invoke();
}

/// <summary>How far the next level is or, after the last, the next gift; and the button that takes it.</summary>
public sealed class UISponsorDetail_LevelStatus : SceneComponent
{
    const string SPONSOR_LEVELUP_POPUP_NAME = "SponsorUpgradePopup";
    const string SPONSOR_LEVELUP_EXP = "Scene_SponsorDetail_LevelUI_CurrentVipEXP", SPONSOR_LEVELUP_POSSIBLE = "Scene_SponsorDetail_LevelUI_LevelUpPosible";
    const string SPONSOR_MAXLEVELPHASE_EXP = "Scene_SponsorDetail_LevelUI_MaxVipExp", SPONSOR_MAXLEVELPHASE_POSSIBLE = "Scene_SponsorDetail_LevelUI_MaxLevelRewardPosible";

    UserSponsorOption? _userSponsorOption;
    Action? _onClickComplete;

    public UILabel _sponsorExpLabel = null!;
    public ProgressBar _sponsorExpSlider = null!;
    public UICustomButton _completeButton = null!;
    public UILabel _caption = null!;

    public void Active(UserSponsorOption option, Action onClickComplete)
    {
        (_userSponsorOption, _onClickComplete) = (option, onClickComplete);
        var status = UISponsorDetailPanel.GetUserSponsorStatus(option);
        _sponsorExpLabel.SetTextWithId(status switch
        {
            UISponsorDetailPanel.eUserSponsorStatus.LevelUp_Complete => SPONSOR_LEVELUP_POSSIBLE,
            UISponsorDetailPanel.eUserSponsorStatus.MaxLevelPhase_Process => SPONSOR_MAXLEVELPHASE_EXP,
            UISponsorDetailPanel.eUserSponsorStatus.MaxLevelPhase_Complete => SPONSOR_MAXLEVELPHASE_POSSIBLE,
            _ => SPONSOR_LEVELUP_EXP,
        }, option.Exp, option.NextRequiredExp);
        _sponsorExpSlider.value = Math.Min(1, option.ExpFactor);
        _caption.SetTextWithId(option.IsMaxLevel ? "Scene_SponsorDetail_LevelUI_TakeGift" : "Scene_Coach_LevelUp");
        _completeButton.isEnabled = status is UISponsorDetailPanel.eUserSponsorStatus.LevelUp_Complete or UISponsorDetailPanel.eUserSponsorStatus.MaxLevelPhase_Complete;
        _completeButton.SetDisableToastStringID("Scene_Sponsor_Hint");
    }

    /// <summary>He does more from now on or, after his last level, sends a gift.</summary>
    public void OnClickComplete()
    {
        var before = _userSponsorOption!;
        SponsorManager.instance.RequestLevelComplete(before, mine =>
        {
            Sounds.Play("Global_UI_Costume_Equip");
            if (before.IsMaxLevel)
                OnPhaseComplete(before);
            else
                OnLevelUp(before, mine.GetUserSponsrOption(before.VipId)!);
            if (!isGone)
                _onClickComplete?.Invoke();
        });
    }

    static void OnLevelUp(UserSponsorOption before, UserSponsorOption now) => UIPopupUtil.ShowPopup(SPONSOR_LEVELUP_POPUP_NAME, new()
    {
        { UISponsorUpgradePopup.PREV_SPONSOR_OPTION_KEY, before }, { UISponsorUpgradePopup.CURRENT_SPONSOR_OPTION_KEY, now },
    });

    static void OnPhaseComplete(UserSponsorOption option) => "Scene_Sponsor_Gift".ShowToast(StringTable.Instance.GetItem(option.Name));
}
