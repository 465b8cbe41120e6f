namespace Game.Net;

/// <summary>
/// What the wire and the account tell the player and ask of them. The screens put their own in <see cref="current"/>.
/// Without screens nobody waits, and every question is answered with OK.
/// </summary>
public class Prompts
{
    public static Prompts current { get; set; } = new();

    public static string Text(string id) => StringTable.Instance.GetItem(id);

    /// <summary>Blocks input until the item is removed; hidden ones show no indicator.</summary>
    public virtual void Add(IResponse item, bool hideUI)
    {
    }

    public virtual void Remove(IResponse item)
    {
    }

    /// <summary>What stands on the button that is being pressed: whatever this press asks for may cost no more.</summary>
    public virtual IReadOnlyList<RewardItem> SeenPrices => [];

    /// <summary>The message popup with its usual keys; "POPUP_TYPE" says which buttons it has.</summary>
    public virtual void ShowCommonPopup(Intent it) => it.Get(UIPopupActivity.ON_OK)?.Invoke();

    /// <summary>An error of the program or the connection. OK restarts the game when asked to.</summary>
    public virtual void ShowSystemError(string titleId, string messageId, bool restart) =>
        Log.Warning(Text(messageId));

    /// <summary>The server refused something.</summary>
    /// <param name="done">Runs on every way out of the message.</param>
    public virtual void ShowRequestFailed(QuorinsResult result, OnClickAction? done = null) => Log.Warning(result.ToString());

    /// <summary>Opens a page where the player signs in; it hands over an id and a token. Without screens nobody signs in.</summary>
    public virtual void OpenWebLogin(string address, Action<string, string> onReceive) => onReceive("", "");

    /// <summary>Does what the back key does.</summary>
    public virtual void GoBack()
    {
    }

    public void ShowMessage(string titleId, string messageId, OnClickAction onOK) => ShowCommonPopup(new Intent
    {
        { UIPopupActivity.TITLE, Text(titleId) },
        { UIPopupActivity.CONTENTS, Text(messageId) },
        { UICommonPopup.POPUP_TYPE, eCommonPopupType.OK },
        { UIPopupActivity.ON_OK, onOK },
        { UIPopupActivity.ON_CANCEL, onOK },
    });
}
