namespace Velmora.UI;

/// <summary>Keeps a button closed until the player has opened that part of the game. Pressed before, it says what is missing.</summary>
[Named("unlockedBy")]
public sealed class UIContentsUnlock : SceneComponent, IChecked
{
    [Chief] public string contentsName = "";
    public SceneObject[] unlockObjects = [], lockObjects = [];
    public EventList unLockFunctions = new(), lockFunctions = new();

    /// <summary>It comes into sight one level before it opens, and is no dead button for weeks.</summary>
    public bool comesWhenNear;

    /// <summary>Says what is missing.</summary>
    public UILabel? reason;

    /// <summary>It has no screen yet, or the server has closed it, whatever the player's level.</summary>
    bool ComesLater => !DisableObjectManager.instance.CheckActivateState(contentsName)
        || ContentsUnlockTable.Instance.GetUnlockData(contentsName) is { Scene.Length: > 0 } row && !GameSceneManager.IsOpen(row.Scene);

    string Reason => ContentsUnlockTable.Instance.GetUnlockData(contentsName) is { StringID.Length: > 0 } row
        ? StringTable.Instance.GetItem(row.StringID)
        : StringTable.Instance.GetItem("FeedbackToast_ClosedContent");

    public bool IsUnlock() => ContentsUnlock.IsUnlock(contentsName) && !ComesLater;

    public void Refresh()
    {
        if (sceneObject.Get<PushButton>() is not { } target)
            return;

        sceneObject.active = DisableObjectManager.instance.CheckShowState(contentsName) && (!comesWhenNear || ContentsUnlock.IsNear(contentsName));
        GameManager.RefreshContentsUnlock();
        var isOpen = IsUnlock();
        target.isEnabled = isOpen;
        if (target is UICustomButton button)
            button.SetDisableToastText(ComesLater ? StringTable.Instance.GetItem("FeedbackToast_ClosedContent") : Reason);
        reason?.text = ComesLater ? StringTable.Instance.GetItem("Unlock_Later") : Reason;
        unlockObjects.SafeSetActives(isOpen);
        lockObjects.SafeSetActives(!isOpen);
        (isOpen ? unLockFunctions : lockFunctions).Run();
    }

    IEnumerable<string> IChecked.Faults()
    {
        if (ContentsUnlockTable.Instance.GetUnlockData(contentsName) == null)
            yield return $"nothing unlocks '{contentsName}'{Nearest.Hint(contentsName, ContentsUnlockTable.Items.Keys)}";
    }

    protected override void Enabled() => Refresh();
}
