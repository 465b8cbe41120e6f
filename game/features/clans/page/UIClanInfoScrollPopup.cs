namespace Game.Features.Clans.Page;

/// <summary>Explains something about clans at length, and may ask whether the player still wants it.</summary>
public sealed class UIClanInfoScrollPopup : UIPopupActivity
{
    public const string NAME = "ClanInfoScrollPopup";

    public static readonly IntentKey<string> DESC = new();

    /// <summary>Only tells.</summary>
    public static readonly IntentKey<bool> IS_HELP_POPUP = new();
    public static readonly IntentKey<Action> CALLBACK_EVENT = new();

    Action? _callback;

    public UILabel _title = null!, _helpDesc = null!, _appointmentDesc = null!;
    public SceneObject _helpTypeObject = null!, _appointmentTypeObject = null!;

    public static void Tell(string title, string text) => Show(new() { { TITLE, title }, { DESC, text }, { IS_HELP_POPUP, true } });

    public static void Ask(string title, string text, Action onConfirm) =>
        Show(new() { { TITLE, title }, { DESC, text }, { IS_HELP_POPUP, false }, { CALLBACK_EVENT, onConfirm } });

    public override void OnCreate(Intent it)
    {
        _title.text = StringTable.Instance.GetItem(it.Get(TITLE) ?? "");
        _helpDesc.text = _appointmentDesc.text = StringTable.Instance.GetItem(it.Get(DESC) ?? "");
        _callback = it.Get(CALLBACK_EVENT);
        (_helpTypeObject.active, _appointmentTypeObject.active) = (_callback == null, _callback != null);
    }

    public void OnClickConfirmButton()
    {
        OnCancel();
        _callback?.Invoke();
    }

    static void Show(Intent it)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, it);
    }
}
