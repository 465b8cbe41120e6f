namespace Game.UI.Framework.Popups.Common;

/// <summary>A message that somebody says: his picture stands beside it.</summary>
public sealed class UICommonlllustPopup : UICommonPopup
{
    public static readonly IntentKey<string> COACH_MESH_ILLUST = new();

    const float PictureScale = 8;

    /// <summary>Where the picture stands.</summary>
    public Transform coachParentObj = null!;

    /// <summary>Seen while there is no picture of him.</summary>
    public SceneObject? anybody;

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        var picture = it.Get(COACH_MESH_ILLUST) is { Length: > 0 } path ? coachParentObj.AttatchObject(path) : null;
        anybody?.active = picture == null;
        if (picture == null)
            return;
        picture.transform.localAngles = new(0, 180, 0);
        picture.transform.localScale = new(PictureScale, PictureScale, 1);
    }
}
