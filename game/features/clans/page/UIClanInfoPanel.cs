namespace Game.Features.Clans.Page;

/// <summary>The page of the player's clan. Those who lead it also see who wants to join.</summary>
public sealed class UIClanInfoPanel : UIPanelActivity
{
    enum eTabPanelType
    {
        InfoTab,
        SearchClanTab,
        WaitTab,
        SkillTab,
    }

    sealed record BackupData(eTabPanelType Tab) : IBackup;

    eTabPanelType _tabPanelType;

    public UITabPanelActivity _tabPanelActivity = null!;
    public UIClanManagementWaitTab _waitTab = null!;
    public SceneObject _waitingJoinTab = null!, _leaveButton = null!, _masterOptionButton = null!, _waitUserCountObject = null!;
    public UILabel _waitUserCountLabel = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        for (var i = 0; i < _tabPanelActivity.tabCount; i++)
        {
            var tab = (eTabPanelType)i;
            _tabPanelActivity.GetTab(i)?.TabButton?.onTrigger = _ => Select(tab);
        }
        _waitTab.ResultCallback = OnRefreshWaitUserCount;
        Refresh();
        Select(_tabPanelType);
    }

    public override void OnExit()
    {
        _tabPanelActivity.OnExit();
        _tabPanelType = eTabPanelType.InfoTab;
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_tabPanelType);

    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData data)
            _tabPanelType = data.Tab;
        OnEnter();
        if (_tabPanelType == eTabPanelType.SearchClanTab && Clans.SearchedClanInfoData is ({ } clan, { } members))
            UIClanInfoPopup.Show(clan, members, canLeave: true);
    }

    /// <summary>What the player may do here.</summary>
    public override void Refresh()
    {
        var leads = Clans.IsClanMaster || Clans.IsViceMaster;
        (_waitingJoinTab.active, _masterOptionButton.active, _leaveButton.active) = (leads, Clans.IsClanMaster, !Clans.IsClanMaster);
        if (!leads && _tabPanelType == eTabPanelType.WaitTab)
            Select(eTabPanelType.InfoTab);
        if (leads)
            Clans.GetClanJoinRecvList(Clans.ClanIdx, list => OnRefreshWaitUserCount(list.Count));
    }

    public void OnClickHelpButton() => UIClanInfoScrollPopup.Tell("Popup_ClanInfo_Help_Title", "Popup_ClanInfo_Help_Desc");

    public void OnClickManageButton() => GameManager.Goto(GameSceneType.ClanManagementMode);

    public void OnClickLeaveButton() => UIPopupUtil.ShowCommonPopupByStringID("Popup_ClanOutGuide_Title", "Popup_ClanOutGuide_Desc_NoDelay", eCommonPopupType.YES_NO,
        () => Clans.LeaveClanMember(result =>
        {
            if (result.isSuccess)
                GameManager.Goto(GameSceneType.ClanCreateMode);
        }), textYesID: "Popup_ClanOut_Withdraw_Button", textNoID: "Common_Button_Cancel");

    void Select(eTabPanelType tab)
    {
        _tabPanelType = tab;
        _tabPanelActivity.SetTab((int)tab, null);
    }

    void OnRefreshWaitUserCount(int count)
    {
        Clans.isExistWaitUser = count > 0;
        UIClanNotificationIcon.Refresh();
        if (isGone)
            return;
        _waitUserCountObject.active = count > 0;
        _waitUserCountLabel.text = $"{count}";
    }
}
