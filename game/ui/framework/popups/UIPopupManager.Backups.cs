namespace Game.UI.Framework.Popups;

public sealed partial class UIPopupManager
{
    /// <summary>By scene; the lowest popup lies on top.</summary>
    readonly Dictionary<string, Stack<PopupInfo>> _backupPopups = [];

    /// <summary>Closes all popups and keeps them for the way back to this scene, as they are now.</summary>
    public void BackupPopups()
    {
        var saved = SavedHere();
        Clear(() =>
        {
            var info = Keep(CurPopup!);
            ClosePopup();
            saved.Push(info);
        });
    }

    /// <summary>Keeps one popup as it is now. It stays open.</summary>
    public void ForceBackUp(UIPopupActivity popup) => SavedHere().Push(Keep(popup));

    /// <summary>Opens the popups that were kept for a scene.</summary>
    public void CheckBackUp(string sceneName)
    {
        if (!_backupPopups.Remove(sceneName, out var saved))
            return;
        while (saved.TryPop(out var info))
        {
            if (info.IntentData is { } it)
                Callbacks.Renew(it);
            ShowPopup(info);
        }
    }

    /// <summary>Whoever comes to a scene by another way than back has done with what was open there.</summary>
    public void ForgetBackups(string sceneName) => _backupPopups.Remove(sceneName);

    public void ClearBackups() => _backupPopups.Clear();

    /// <summary>With all that it was told, and what has become of that.</summary>
    static PopupInfo Keep(UIPopupActivity popup)
    {
        popup.intentData.Take(popup.Backup());
        return new(popup.popupName, popup.intentData, popup.isShowBackground);
    }

    Stack<PopupInfo> SavedHere() => _backupPopups.GetOrAdd(GameManager.sceneManager?.SceneName ?? "");
}
