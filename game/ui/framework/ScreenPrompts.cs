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

    public override IReadOnlyList<RewardItem> SeenPrices => UICustomButton.seen;

    /// <summary>Who asks waits for an answer. When something else closes the popup, that counts as OK, or the game would stand still.</summary>
    public override void ShowCommonPopup(Intent it)
    {
        var isAnswered = false;
        Listen(UIPopupActivity.ON_OK);
        Listen(UIPopupActivity.ON_CANCEL);
        UIPopupUtil.ShowCommonPopup(it, showBackground: true, needInput: true);
        QuorinsKitController.Instance.StartRoutine(Watch(UIPopupManager.instance.CurPopup));

        void Listen(IntentKey<OnClickAction> key)
        {
            var told = it.Get(key);
            it.Add(key, () =>
            {
                isAnswered = true;
                told?.Invoke();
            });
        }

        IEnumerator Watch(UIPopupActivity? popup)
        {
            while (popup != null)
                yield return null;
            // The callback comes right after the popup is gone.
            yield return null;
            if (!isAnswered)
                it.Get(UIPopupActivity.ON_OK)!.Invoke();
        }
    }

    public override void ShowSystemError(string titleId, string messageId, bool restart) =>
        UIPopupUtil.ShowSystemError(Text(titleId), Text(messageId), restart);

    public override void ShowRequestFailed(QuorinsResult result, OnClickAction? done = null) => UIPopupShortcut.CreateServerRequestFailed(result, done);

    public override void OpenWebLogin(string address, Action<string, string> onReceive) => UIWebViewLoginPopup.Show(address, onReceive);

    public override void GoBack()
    {
        if (UIManager.available)
            UIManager.instance.Back();
    }
}
