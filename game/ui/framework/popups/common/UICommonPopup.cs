namespace Game.UI.Framework.Popups.Common;

/// <summary>How the text of a message is shown.</summary>
public enum eContentType
{
    SINGLE_LABEL = 0,
    SCROLLABLE_LABEL = 1,
}

/// <summary>A title, a text, and the buttons that the opener chose. Most messages and questions of the game are this popup.</summary>
public class UICommonPopup : UIPopupActivity
{
    public static readonly IntentKey<bool> CHANGE_LABEL_HELPER_KEY = new();

    public static readonly IntentKey<eCommonPopupType> POPUP_TYPE = new();

    /// <summary>The cross in the corner is there, or is not, whatever the type says.</summary>
    public static readonly IntentKey<bool> HIDE_CLOSE_BUTTON = new(), SHOW_CLOSE_BUTTON = new();

    public static readonly IntentKey<eContentType> INTENT_CONTENT_TYPE = new("CONTENT_TYPE");
    public static readonly IntentKey<OnClickAction> INTENT_ONETWO_ON_ONE = new("ON_ONE");
    public static readonly IntentKey<OnClickAction> INTENT_ONETWO_ON_TWO = new("ON_TWO");
    public static readonly IntentKey<string> INTENT_ONETWO_ONE_NAME = new("ONE_NAME");
    public static readonly IntentKey<string> INTENT_ONETWO_TWO_NAME = new("TWO_NAME");
    public static readonly IntentKey<string> INTENT_ONETWO_ONE_COLORID = new("ONE_COLORID");
    public static readonly IntentKey<string> INTENT_ONETWO_TWO_COLORID = new("TWO_COLORID");

    const string Yes = "Common_Butten_Yes", No = "Common_Butten_No";

    eCommonPopupType _type;
    eContentType _contentType = eContentType.SCROLLABLE_LABEL;
    bool _ForceHideCloseButton, _ForceShowCloseButton;
    OnClickAction? _onButton1, _onButton2;

    [Bound] UILabel? _title = null, _scrollableLabel = null;
    [Bound] protected UILabel? _contents = null;
    [Bound] ScrollView? _scrollView = null;
    [Bound] SceneObject? _btnOK = null, _btnCancel = null, _btnYes = null, _btnNo = null, _button1 = null, _button2 = null, _progress = null;
    [Bound] UILabel? _labelOk = null, _labelYes = null, _labelNo = null, _labelBotton1 = null, _labelBotton2 = null;

    public override bool backButtonEnable => _type != eCommonPopupType.PROGRESS;

    public override void OnCreate(Intent it)
    {
        _title?.text = it.Get(TITLE);
        _contentType = it.Get(INTENT_CONTENT_TYPE);
        _type = it.Get(POPUP_TYPE);
        (_ForceHideCloseButton, _ForceShowCloseButton) = (it.Get(HIDE_CLOSE_BUTTON), it.Get(SHOW_CLOSE_BUTTON));
        ShowText(it.Get(CONTENTS));

        SetOnOK(it);
        SetOnCancel(it);
        _onButton1 = it.Get(INTENT_ONETWO_ON_ONE);
        _onButton2 = it.Get(INTENT_ONETWO_ON_TWO);

        ShowButtons(it);
        SetCaptions(it);
    }

    public override void OnOK()
    {
        if (IsOn(_btnYes) || IsOn(_btnNo) || IsOn(_btnOK))
            base.OnOK();
    }

    /// <summary>A plain message has only one way out, whichever key takes it.</summary>
    public override void OnCancel()
    {
        if (!IsOn(_btnCancel) && !IsOn(_btnNo) && !IsOn(_btnYes) && !IsOn(_btnOK))
            return;
        if (_type == eCommonPopupType.OK)
            base.OnOK();
        else
            base.OnCancel();
    }

    /// <summary>Beside a "yes" it refuses; alone it is the popup's one answer.</summary>
    public void OnClickNo()
    {
        if (IsOn(_btnYes))
            OnCancel();
        else
            OnOK();
    }

    public void OnClickButton1() => Choose(_onButton1);

    public void OnClickButton2() => Choose(_onButton2);

    /// <summary>It closes first: a choice that leads to another scene would leave it waiting here.</summary>
    void Choose(OnClickAction? choice)
    {
        OnCancel();
        choice?.Invoke();
    }

    static bool IsOn(SceneObject? button) => button is { isGone: false, active: true };

    void ShowText(string? text)
    {
        _contents?.text = text;

        // Rather scrolled than too small to read.
        var scrolls = _contentType == eContentType.SCROLLABLE_LABEL
            || _contents is { } label && label.finalFontSize < label.fontSize && _scrollView != null && _scrollableLabel != null;
        _contents?.sceneObject.active = !scrolls;
        _scrollView?.sceneObject.active = scrolls && _scrollableLabel != null;
        if (scrolls && _scrollView != null && _scrollableLabel != null)
        {
            _scrollableLabel.text = text;
            _scrollView.ResetPosition();
        }
    }

    void ShowButtons(Intent it)
    {
        _btnOK?.active = _type is eCommonPopupType.OK or eCommonPopupType.OK_CANCEL;
        _btnCancel?.active = !_ForceHideCloseButton && (_ForceShowCloseButton || _type is not (eCommonPopupType.OK or eCommonPopupType.PROGRESS));
        _progress?.active = _type == eCommonPopupType.PROGRESS;
        _button1?.active = _type == eCommonPopupType.ONE_TWO;
        _button2?.active = _type == eCommonPopupType.ONE_TWO;

        // Who names the "no" asks to be refused: it stands beside the "yes", or alone when only it has a name.
        var (namesYes, namesNo) = (it.HasText(PopupCaptions.ON_YES_NAME), it.HasText(PopupCaptions.ON_NO_NAME));
        _btnYes?.active = _type == eCommonPopupType.YES_NO && (namesYes || !namesNo);
        _btnNo?.active = _type == eCommonPopupType.YES_NO && namesNo;
    }

    void SetCaptions(Intent it)
    {
        if (IsOn(_btnYes))
            _labelYes.SetCaption(it, Yes, PopupCaptions.ON_YES_NAME, PopupCaptions.YES_COLORID);
        if (IsOn(_btnNo))
            _labelNo.SetCaption(it, No, PopupCaptions.ON_NO_NAME, PopupCaptions.NO_COLORID);
        if (IsOn(_button1) && IsOn(_button2))
        {
            _labelBotton1.SetCaption(it, Yes, INTENT_ONETWO_ONE_NAME, INTENT_ONETWO_ONE_COLORID);
            _labelBotton2.SetCaption(it, No, INTENT_ONETWO_TWO_NAME, INTENT_ONETWO_TWO_COLORID);
        }
        if (!IsOn(_btnOK))
            return;
        _labelOk.SetCaption(it, "Common_Confirmation", PopupCaptions.ON_OK_NAME, PopupCaptions.OK_COLORID);
        if (!it.HasText(PopupCaptions.OK_COLORID) && it.Get(CHANGE_LABEL_HELPER_KEY) && _labelOk?.text is { } key)
            _labelOk.SetTextWithId(key);
    }
}
