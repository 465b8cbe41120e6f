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
