namespace Game.Features.Clans.Page;

/// <summary>Explains something about clans at length, and may ask whether the player still wants it.</summary>
public sealed class UIClanInfoScrollPopup : UIPopupActivity
{
    public const string NAME = "ClanInfoScrollPopup";

    public static readonly IntentKey<string> DESC = new();

    public UILabel _title = null!, _desc = null!;
    public SceneObject _confirmButton = null!;

    /// <summary>Only tells.</summary>
    public static void Tell(string title, string text) => Ask(title, text, null);

    public static void Ask(string title, string text, OnClickAction? onConfirm)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { TITLE, title }, { DESC, text }, { ON_OK, onConfirm } });
    }

    public override void OnCreate(Intent it)
    {
        (_title.text, _desc.text) = (StringTable.Instance.GetItem(it.Get(TITLE) ?? ""), StringTable.Instance.GetItem(it.Get(DESC) ?? ""));
        _confirmButton.active = it.Get(ON_OK) != null;
        SetOnOK(it);
    }

    public override void OnClose()
    {
    }
}
