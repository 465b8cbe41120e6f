namespace Game.Features.Clans.Search;

/// <summary>For somebody without a clan: finds one, or founds it.</summary>
public sealed class UIClanFirstMainPanel : UIPanelActivity
{
    enum eTabPanelType
    {
        RecommendTab,
        CreateTab,
        RankTab,
    }

    sealed record BackupData(eTabPanelType tabPanelType) : IBackup;

    eTabPanelType tabPanelType;

    public UITabPanelActivity tabPanelActivity = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        GameManager.player.OrNull()?.Idle("Lobby");
        for (var i = 0; i < tabPanelActivity.tabCount; i++)
        {
            var tab = (eTabPanelType)i;
            tabPanelActivity.GetTab(i)?.TabButton?.onTrigger = _ => Select(tab);
        }
        Select(tabPanelType);
    }

    public override void OnExit()
    {
        tabPanelActivity.OnExit();
        base.OnExit();
    }

    public void OnCreateTab() => Select(eTabPanelType.CreateTab);

    public override IBackup Backup() => new BackupData(tabPanelType);

    /// <summary>Whoever looked at a clan before he went elsewhere sees it again.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData data)
            tabPanelType = data.tabPanelType;
        OnEnter();
        if (tabPanelType == eTabPanelType.RecommendTab && ClanManager.instance.SearchedClanInfoData is { clanInfo: { } clan, clanMemberInfos: { } members })
            ClanManager.instance.OnShowClanInfoPopupAction?.Invoke(clan, members);
    }

    void Select(eTabPanelType tab)
    {
        tabPanelType = tab;
        tabPanelActivity.SetTab((int)tab, null);
    }
}
