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

    sealed record BackupData(eTabPanelType Tab) : IBackup;

    eTabPanelType _tab;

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
        Select(_tab);
    }

    public override void OnExit()
    {
        tabPanelActivity.OnExit();
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_tab);

    /// <summary>Whoever looked at a clan before he went elsewhere sees it again.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData data)
            _tab = data.Tab;
        OnEnter();
        if (_tab == eTabPanelType.RecommendTab && ClanManager.instance.SearchedClanInfoData is ({ } clan, { } members))
            UIClanInfoPopup.Show(clan, members);
    }

    void Select(eTabPanelType tab)
    {
        _tab = tab;
        tabPanelActivity.SetTab((int)tab, null);
    }
}
