namespace Game.Features.Player.Pictures;

/// <summary>The picture of a match: the player can keep it among his own.</summary>
public sealed class UIPhotoMatchSharePopup : UIPopupActivity
{
    public const string NAME = "PhotoMatchSharePopup";

    string _path = "";

    public UITexture picture = null!;

    /// <summary>Where it lies, once it was saved.</summary>
    public UILabelHelper savedAs = null!;
    public SceneObject save = null!, folder = null!;

    public override void OnCreate(Intent it)
    {
        if (ScreenShotManager.instance.GetShotImg() is not { } taken)
        {
            OnCancel();
            return;
        }

        picture.mainTexture = taken;
        Refresh();
    }

    public void OnClickSave()
    {
        var path = ScreenShotManager.GetScreenShotFilePath();
        if (ScreenShotManager.instance.SaveToFile(path))
            _path = path;
        else
            "Toast_Picture_NotSaved".ShowToast();
        Refresh();
    }

    public void OnClickFolder() => Services.sharing.File(_path);

    void Refresh()
    {
        (save.active, folder.active) = (_path.Length == 0, _path.Length > 0);
        savedAs.sceneObject.active = _path.Length > 0;
        savedAs.DoRefresh([Path.GetFileName(_path)]);
    }
}
