namespace Velmora.UI;

/// <summary>The part that the screen takes in a change of scene.</summary>
public sealed partial class UIManager : IGameSceneHandler, IBackupable
{
    sealed record BackupData(IBackup? panel) : IBackup;

    public void Change(GameSceneData scene)
    {
        topMenu.OrNull()?.Change(scene);
        GameManager.curSceneName = scene.name;
        ChangePanel(scene.panelName);
        ChangeAlarmSequence(scene.name);
        (showToast, showNotification) = (scene.showToast, scene.showNotification);
    }

    void ChangeAlarmSequence(string sceneName)
    {
        if (_alramSequence.OrNull() is not { } alarms)
            return;
        alarms.Change(sceneName, showBubble: true, rePosition: true);
        alarms.MoveInScrollView();
        alarms.MoveInTopRightButtons();
    }

    public IBackup Backup() => new BackupData(UIPanelManager.instance.Backup());

    public void Restore(IBackup? backup)
    {
        if (backup is BackupData saved)
            UIPanelManager.instance.Restore(saved.panel);
    }
}
