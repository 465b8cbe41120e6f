namespace Game.Features.Training.Sponsors;

/// <summary>The four sponsors: how well each knows the player, and what the chosen one is good for. His badge can be put on here.</summary>
public sealed class UISponsorManagePanel : UIPanelActivity
{
    int _chosenId;
    UISponsorView? _shown;

    public UISponsorView[] _sponsorViews = [];

    /// <summary>Somebody of the staff makes their help more likely.</summary>
    public UIStaffEffect _staffObject = null!;

    /// <summary>The chosen one on the sheet.</summary>
    public UISponsorInfo info = null!;
    public UILabel worn = null!;
    public UISponsorBenefitRow[] _optionEffects = [];

    /// <summary>The next level when he is ready for it, else the badge, else the way to impress him.</summary>
    public SceneObject grow = null!, wear = null!, impress = null!;
    public SceneObject about = null!, leave = null!;
    public UILabel growCaption = null!;

    static int Worn => GearBoxer.Data?.PresetData.equip_vipid ?? 0;

    public override void OnEnter()
    {
        base.OnEnter();
        _staffObject.Init(Refresh);
        _chosenId = SponsorManager.GetFirst(Worn);
        Refresh();
        StaffManager.instance.RequestUPdateStaffInfo(forceUpdate: false);
    }

    public override IBackup Backup() => new BackupData(_chosenId);

    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is not BackupData before)
            return;

        _chosenId = before.chosen;
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        List<UserSponsorOption> options = [.. SponsorManager.UserSponsorDataGroup.All];
        if ((options.Find(option => option.VipId == _chosenId) ?? options.MaxBy(option => option.Level)) is not { } chosen)
            return;

        _chosenId = chosen.VipId;
        foreach (var (view, option) in _sponsorViews.Zip(options))
            view.Init(option, isChosen: option == chosen, Choose);

        _shown = _sponsorViews[options.IndexOf(chosen)];
        _shown.ShowBenefits(_optionEffects);
        worn.text = _shown._equippedOptionLabel.text;
        info.Set(chosen);
        var isWorn = chosen.VipId == Worn;
        grow.active = chosen.ExpFactor >= 1;
        growCaption.SetTextWithId(UISponsorDetail_LevelStatus.CaptionOf(chosen));
        wear.active = !grow.active && !isWorn && chosen.IsEquippable;
        impress.active = !grow.active && !wear.active;
        (about.active, leave.active) = (!isWorn && !impress.active, isWorn);
    }

    public void OnClickGrow() => UISponsorDetail_LevelStatus.Complete(SponsorManager.UserSponsorDataGroup.GetUserSponsrOption(_chosenId)!, () =>
    {
        if (!isGone)
            Refresh();
    });

    public void OnClickWear() => Equip(_chosenId);

    public void OnClickLeave() => Equip(0);

    public void OnClickDetail() => _shown?.OnClickDetail();

    void Choose(UserSponsorOption option)
    {
        _chosenId = option.VipId;
        Refresh();
    }

    void Equip(int vipId) => SponsorManager.instance.Equip(GearBoxer.Id, vipId, GameItemManager.Told(() =>
    {
        if (isGone)
            return;
        Sounds.Play("Global_UI_Costume_Equip");
        Refresh();
    }));

    sealed record BackupData(int chosen) : IBackup;
}
