namespace Game.Features.Training.Sponsors;

/// <summary>The four sponsors side by side: how well each knows the player, and what that is good for.</summary>
public sealed class UISponsorManagePanel : UIPanelActivity
{
    public UISponsorView[] _sponsorViews = [];

    /// <summary>Somebody of the staff makes their help more likely.</summary>
    public UIStaffEffect _staffObject = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        _staffObject.Init();
        Refresh();
        StaffManager.instance.RequestUPdateStaffInfo(forceUpdate: false);
    }

    public override void Refresh()
    {
        base.Refresh();
        foreach (var (view, option) in _sponsorViews.Zip(SponsorManager.UserSponsorDataGroup.All))
            view.Init(option);
    }
}

/// <summary>One of them.</summary>
public sealed class UISponsorView : SceneComponent
{
    UserSponsorOption? _userSponsorOption;

    public UISponsorInfo _info = null!;
    public UISponsorDetail_Benefit _benefits = null!;

    /// <summary>Up to the next level or, after the last, to the next gift.</summary>
    public ProgressBar _levelExpSlider = null!, _maxLevelPhaseExpSlider = null!;

    public SceneObject _worn = null!, _notificationIcon = null!, _indicator = null!;

    public void Init(UserSponsorOption option)
    {
        _userSponsorOption = option;
        _info.Set(option);
        (_levelExpSlider.sceneObject.active, _maxLevelPhaseExpSlider.sceneObject.active) = (!option.IsMaxLevel, option.IsMaxLevel);
        _levelExpSlider.value = _maxLevelPhaseExpSlider.value = Math.Min(1, option.ExpFactor);

        // Who doesn't know the player yet shows what he would begin with.
        _benefits.Active(option.IsEquippable ? option : option.Group.MakeSponsorOption(1));
        (_worn.active, _notificationIcon.active) = (GearBoxer.Data?.PresetData.equip_vipid == option.VipId, option.ExpFactor >= 1);
        _indicator.active = SponsorManager.IsIndicatorTarget(option.VipId);
    }

    public void OnClickDetail() => SponsorManager.GotoSponsorDetailView(_userSponsorOption!);
}
