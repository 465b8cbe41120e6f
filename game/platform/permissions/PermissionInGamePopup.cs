namespace Game.Platform.Permissions;

/// <summary>The player refused something for good: only the settings of the device can change that.</summary>
public sealed class PermissionInGamePopup : UIPopupActivity
{
    public UILabelHelper _labelTitle = null!;

    public override void OnCreate(Intent it) => _labelTitle.SetTextWithId(it.Get(TITLE) ?? "");

    public void OnClickClose() => UIPopupManager.instance.ClosePopup(GetType());

    public override void OnCancel() => OnClickClose();

    /// <summary>A desktop keeps no such settings; what was refused is asked again.</summary>
    public void OnClickOption()
    {
        OnClickClose();
        LocalStore.Delete(PermissionExplainPopup.DontAskAgainCheck);
    }
}
