namespace Game.Features.Training.Sponsors;

/// <summary>The four sponsors side by side: how well each knows the player, and what that is good for.</summary>
public sealed class UISponsorManagePanel : UIPanelActivity
{
    public UISponsorView[] _sponsorViews = [];

    /// <summary>Somebody of the staff makes their help more likely.</summary>
    public UIStaffEffect _staff = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        _staff.Init();
        Refresh();
        StaffService.RequestStaffInfo(() =>
        {
            if (!isGone)
                _staff.Refresh();
        });
    }

    public override void Refresh()
    {
        base.Refresh();
        if (AccountDataManager.UserData is not { } player)
            return;

        foreach (var (view, row) in _sponsorViews.Zip(VipTable.Items.Values.OrderBy(row => row.VIPID)))
            view.Init(row, player.PlayerVip, player.MainCharacterData?.PresetData.equip_vipid == row.VIPID);
    }
}

/// <summary>One of them. What he does while his badge is worn stands first, what he always does below.</summary>
public sealed class UISponsorView : SceneComponent
{
    int _id;

    public UISprite _logo = null!;
    public UILabel _nameLabel = null!, _levelLabel = null!, _abilityLabel = null!, _equippedOptionLabel = null!;
    public ProgressBar _levelExpSlider = null!;
    public UILabel[] _optionEffectLabels = [];
    public SceneObject _worn = null!, _notificationIcon = null!;

    public void Init(VipData row, PlayerVip vip, bool isWorn)
    {
        _id = row.VIPID;
        var (level, exp, needed) = (vip.GetLevel(_id), vip.GetExp(_id), SponsorManager.NeededFor(_id, vip));
        var isHighest = level >= (VipTable.Instance.GetVipLevelData(_id)?.Max(step => step.VipLv) ?? 0);
        _logo.SetSprite(row.Icon);
        _nameLabel.SetTextWithId(row.Name);
        _levelLabel.SetTextWithId(level == 0 ? "SponsorManage_SponsorInfo_Unknown" : isHighest ? "SponsorManage_SponsorInfo_CurrentLevel_MAX" : "Common_Level", level);
        _levelExpSlider.value = Math.Clamp(exp / (float)needed, 0, 1);
        _abilityLabel.SetTextWithId(row.GradeOptionDesc);
        // Who doesn't know the player yet shows what he would begin with.
        var shown = Math.Max(1, level);
        var (levels, chance) = (SponsorTerms.Of(_id, shown, eBenefitType.GearLvUP), SponsorTerms.Of(_id, shown, eBenefitType.OptionChance));
        _equippedOptionLabel.text = StringTable.Instance.Format("SponsorManage_SponsorInfo_OptionChance", chance)
            + (levels > 0 ? $"\n{StringTable.Instance.Format("SponsorManage_SponsorInfo_GearLevelUp", levels)}" : "");
        var always = SponsorTerms.Always(_id, shown);
        for (var i = 0; i < _optionEffectLabels.Length; i++)
            _optionEffectLabels[i].text = always.ElementAtOrDefault(i) ?? "";
        (_worn.active, _notificationIcon.active) = (isWorn, exp >= needed);
    }

    public void OnClickDetail() => GameManager.Goto(GameSceneType.SponsorInfo, new() { { UISponsorPanel.SPONSOR, _id } });
}
