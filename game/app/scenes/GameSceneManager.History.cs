namespace Velmora.SceneManagement;

/// <summary>The way back: scenes that the player left, with what their panels and modes kept.</summary>
public partial class GameSceneManager
{
    // The latest stands at the end.
    readonly List<BackupData> sceneHistory = [];

    BackupData? restoreScene;

    sealed record BackupData(string sceneName, IBackup? ui, IBackup? gameMode) : IBackup;

    public bool canBack => sceneHistory.Count > 0;

    /// <summary>What the scene under way kept still waits for it.</summary>
    public bool isRestoring => restoreScene != null;

    /// <summary>One step back. Refused on the way, in a match and while it is paused.</summary>
    public bool Back(Intent? context)
    {
        if (!isDone || !canBack || GameManager.paused || GameManager.playing && !GameManager.isNewReplayPlaying)
            return false;

        var last = sceneHistory[^1];
        sceneHistory.RemoveAt(sceneHistory.Count - 1);
        if (sceneTable.GetScene(last.sceneName) is not { } row)
            return Back(context);

        (restoreScene, isBack) = (last, true);
        BeginChange(row, context);
        return true;
    }

    /// <summary>Back to the latest visit of a scene, over all that came after it.</summary>
    public bool Back(string sceneName, Intent? context)
    {
        var place = sceneHistory.FindLastIndex(entry => entry.sceneName == sceneName);
        if (place < 0)
            return false;

        sceneHistory.RemoveRange(place + 1, sceneHistory.Count - place - 1);
        return Back(context);
    }

    /// <summary>How many steps lead to the latest visit of a scene, counted from the first; 0 without one.</summary>
    public int FindSceneIndexSceneHistory(string targetSceneName) => sceneHistory.FindLastIndex(entry => entry.sceneName == targetSceneName) + 1;

    /// <summary>Forgets the latest steps; the first always stays.</summary>
    public void RemoveLastSceneHistory(int remainSceneHistoryCount)
    {
        var remain = Math.Max(remainSceneHistoryCount, 1);
        if (sceneHistory.Count > remain)
            sceneHistory.RemoveRange(remain, sceneHistory.Count - remain);
    }

    /// <summary>Forgets the latest scene in which a mode ran, with all that came after it; the first always stays.</summary>
    public void ForgetFrom(GameType mode)
    {
        var place = sceneHistory.FindLastIndex(entry => sceneTable.GetScene(entry.sceneName)?.gameMode == $"{mode}");
        if (place > 0)
            RemoveLastSceneHistory(place);
    }

    void Remember(string sceneName) => sceneHistory.Add(new(sceneName, UIManager.instance?.Backup(), GameModeManager.instance.Backup()));

    void ForgetHistory()
    {
        sceneHistory.Clear();
        UIPopupManager.instance.ClearBackups();
    }

    void KeepOrClosePopups()
    {
        if (_SceneData.canBackupPopup)
            UIPopupManager.instance.BackupPopups();
        else
            UIPopupManager.instance.CloseAllPopup();
    }

    void RestoreScene()
    {
        if (restoreScene is not { } saved)
            return;

        restoreScene = null;
        UIManager.instance?.Restore(saved.ui);
        GameModeManager.instance.Restore(saved.gameMode);
    }
}
