namespace Game.Features.Clans.Leading;

/// <summary>Where the master changes his clan.</summary>
public sealed class UIClanManagementPanel : UIPanelActivity
{
    sealed record BackupData(int Tab, string? Notice) : IBackup;

    int _tab;

    public UITabPanelActivity tabPanelActivity = null!;

    UIClanManagementInfoTab? Info => tabPanelActivity.GetTab(0)?.TabPanel as UIClanManagementInfoTab;

    public override void OnEnter()
    {
        base.OnEnter();
        for (var i = 0; i < tabPanelActivity.tabCount; i++)
        {
            var tab = i;
            tabPanelActivity.GetTab(i)?.TabButton?.onTrigger = _ => Select(tab);
        }
        Select(_tab);
    }

    public override void OnExit()
    {
        tabPanelActivity.OnExit();
        _tab = 0;
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_tab, Info?.Draft);

    public override void Restore(IBackup? backup)
    {
        if (backup is not BackupData data)
            return;

        Select(data.Tab);
        Info?.Draft = data.Notice;
    }

    void Select(int tab)
    {
        _tab = tab;
        tabPanelActivity.SetTab(tab, null);
    }
}
