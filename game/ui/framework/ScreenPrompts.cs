namespace Game.UI.Framework;

/// <summary>Requests that take long or fail tell the player so on the screen.</summary>
public sealed class ScreenPrompts : Prompts
{
    public override void Add(IResponse item, bool hideUI)
    {
        if (!UIWaitResponse.available && UIManager.available)
            UIManager.instance.InitWaitResponse();
        UIWaitResponse.instance.OrNull()?.Add(item, hideUI);
    }

    public override void Remove(IResponse item) => UIWaitResponse.instance.OrNull()?.Remove(item);

    public override void ShowCommonPopup(Intent it) => UIPopupUtil.ShowCommonPopup(it, showBackground: true, needInput: true);

    public override void ShowSystemError(string titleId, string messageId, bool restart) =>
        UIPopupUtil.ShowSystemError(Text(titleId), Text(messageId), restart);

    public override void ShowRequestFailed(QuorinsResult result) => UIPopupShortcut.CreateServerRequestFailed(result);

    public override void GoBack()
    {
        if (UIManager.available)
            UIManager.instance.Back();
    }
}
