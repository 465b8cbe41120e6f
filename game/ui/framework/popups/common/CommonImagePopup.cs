namespace Game.UI.Framework;

/// <summary>A message with a picture.</summary>
public sealed class CommonImagePopup : UIPopupActivity
{
    CommonImagePopupType _type;

    [Bound] UILabel? _title = null, _contentsLabel = null, _labelYes = null, _labelNo = null, _labelOk = null;
    [Bound] UITexture? _imageTextrue = null;
    [Bound] UISprite? _imageSprite = null;
    [Bound] SceneObject? _btnOK = null, _btnCancel = null, _btnYes = null, _btnNo = null;

    public override void OnCreate(Intent it)
    {
        _title?.text = it.GetValue<string>("TITLE");
        _contentsLabel?.text = it.GetValue<string>("CONTENTS");
        _type = it.GetValue<CommonImagePopupType>("POPUP_TYPE");
        ShowImage(it.GetValue<string>("IMAGE"), it.GetValue<ImageType>("IMAGE_TYPE"));
        SetOnOK(it);
        SetOnCancel(it);

        _btnOK?.active = _type is CommonImagePopupType.OK or CommonImagePopupType.OK_CANCEL;
        _btnCancel?.active = _type != CommonImagePopupType.OK && !it.GetValue<bool>("HIDE_CLOSE_BUTTON");
        _btnYes?.active = _type == CommonImagePopupType.YES_NO;
        _btnNo?.active = _type == CommonImagePopupType.YES_NO;
        _labelYes.SetCaption(it, "Common_Butten_Yes", "ON_YES_NAME", "YES_COLORID");
        _labelNo.SetCaption(it, "Common_Butten_No", "ON_NO_NAME", "NO_COLORID");
        _labelOk.SetCaption(it, "Common_Confirmation", "ON_OK_NAME", "OK_COLORID");
    }

    public override void OnClose()
    {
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

    void ShowImage(string? name, ImageType type)
    {
        var texture = type == ImageType.Texture && !string.IsNullOrEmpty(name) ? AssetLoader.Load<Texture>(name) : null;
        _imageTextrue?.sceneObject.active = texture != null;
        _imageTextrue?.mainTexture = texture;

        // Many pictures of goods are icons: the last part of the path names them.
        _imageSprite?.sceneObject.active = texture == null && !string.IsNullOrEmpty(name);
        _imageSprite?.spriteName = name?[(name.LastIndexOf('/') + 1)..] ?? "";
    }
}
