namespace Game.Platform.Permissions;

/// <summary>Says why the game needs to be allowed something, and goes on once it is.</summary>
public sealed class PermissionExplainPopup : UIPopupActivity
{
    public static readonly IntentKey<string> EXPLAINMAIN = new();
    public static readonly IntentKey<string> EXPLAINSUB = new();
    public static readonly IntentKey<OnClickAction> ACTION = new();

    /// <summary>Stored while the player has refused for good.</summary>
    public const string DontAskAgainCheck = "DontAskAgainCheck";

    const string Pictures = "pictures";

    OnClickAction? _action;

    public UILabelHelper _labelTitle = null!, _labelExplainMain = null!, _labelExplainSub = null!;

    public override void OnCreate(Intent it)
    {
        _labelTitle.SetTextWithId(it.Get(TITLE) ?? "");
        _labelExplainMain.SetTextWithId(it.Get(EXPLAINMAIN) ?? "");
        _labelExplainSub.SetTextWithId(it.Get(EXPLAINSUB) ?? "");
        _action = it.Get(ACTION);
    }

    public void OnClickOk()
    {
        OnClickClose();
        if (Device.Permission(Pictures))
            OnPermissionGranted();
        else
            LocalStore.SetInt(DontAskAgainCheck, 1);
    }

    /// <summary>It may lie below others.</summary>
    public void OnClickClose() => UIPopupManager.instance.ClosePopup(GetType());

    public override void OnCancel() => OnClickClose();

    void OnPermissionGranted()
    {
        _action?.Invoke();
        LocalStore.Delete(DontAskAgainCheck);
    }
}
