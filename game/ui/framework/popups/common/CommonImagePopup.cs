namespace Game.UI.Framework.Popups.Common;

/// <summary>A message with a picture.</summary>
public sealed class CommonImagePopup : UIPopupActivity
{
    public static readonly IntentKey<CommonImagePopupType> POPUP_TYPE = new();
    public static readonly IntentKey<string> IMAGE = new();
    public static readonly IntentKey<bool> HIDE_CLOSE_BUTTON = new();

    CommonImagePopupType _type;

    [Bound] UILabel? _title = null, _contentsLabel = null, _labelYes = null, _labelNo = null, _labelOk = null;
    [Bound] UIResourceTexture? _imageTextrue = null;
    [Bound] SceneObject? _btnOK = null, _btnCancel = null, _btnYes = null, _btnNo = null;

    public override void OnCreate(Intent it)
    {
        _title?.text = it.Get(TITLE);
        _contentsLabel?.text = it.Get(CONTENTS);
        _type = it.Get(POPUP_TYPE);
        _imageTextrue?.textureAssetPath = it.Get(IMAGE) ?? "";
        SetOnOK(it);
        SetOnCancel(it);

        _btnOK?.active = _type is CommonImagePopupType.OK or CommonImagePopupType.OK_CANCEL;
        _btnCancel?.active = _type != CommonImagePopupType.OK && !it.Get(HIDE_CLOSE_BUTTON);
        _btnYes?.active = _type == CommonImagePopupType.YES_NO;
        _btnNo?.active = _type == CommonImagePopupType.YES_NO;
        _labelYes.SetCaption(it, "Common_Butten_Yes", PopupCaptions.ON_YES_NAME, PopupCaptions.YES_COLORID);
        _labelNo.SetCaption(it, "Common_Butten_No", PopupCaptions.ON_NO_NAME, PopupCaptions.NO_COLORID);
        _labelOk.SetCaption(it, "Common_Confirmation", PopupCaptions.ON_OK_NAME, PopupCaptions.OK_COLORID);
    }

    public override void OnOK()
    {
        if (IsOn(_btnYes) || IsOn(_btnOK))
            base.OnOK();
    }

    public override void OnCancel()
    {
        if (IsOn(_btnYes) || IsOn(_btnNo) || IsOn(_btnOK) || IsOn(_btnCancel))
            base.OnCancel();
    }

    static bool IsOn(SceneObject? button) => button is { isGone: false, active: true };
}
