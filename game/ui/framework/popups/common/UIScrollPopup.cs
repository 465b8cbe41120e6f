namespace Game.UI.Framework.Popups.Common;

/// <summary>A text that may be long: one scrolls it.</summary>
public class UIScrollPopup : UIPopupActivity
{
    public static readonly IntentKey<string> CONTENT_STRING = new();
    public static readonly IntentKey<string> TITLE_STRING = new();

    /// <summary>On the main button.</summary>
    public static readonly IntentKey<string> BTN_STRING = new();

    /// <summary>There is a choice.</summary>
    public static readonly IntentKey<bool> SHOW_CANCEL = new();

    public UILabel scrollLabel = null!, _title = null!, _okBtn = null!;
    public SceneObject _cancelBtn = null!;
    public ScrollView _scroll = null!;

    public override void OnCreate(Intent it)
    {
        (scrollLabel.text, _title.text, _okBtn.text) = (it.Get(CONTENT_STRING), it.Get(TITLE_STRING), it.Get(BTN_STRING));
        _cancelBtn.active = it.Get(SHOW_CANCEL);
        SetOnOK(it);
        _scroll.ResetPosition();
    }
}
