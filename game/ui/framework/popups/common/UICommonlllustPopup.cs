namespace Game.UI.Framework.Popups.Common;

/// <summary>A message that somebody says: his picture stands beside it.</summary>
public sealed class UICommonlllustPopup : UICommonPopup
{
    /// <summary>The name of his drawing; without one the coach of the gym speaks.</summary>
    public static readonly IntentKey<string> COACH_MESH_ILLUST = new();

    const string DefaultCoach = "CoachMesh_illust_Coach099";

    /// <summary>Where the picture stands.</summary>
    public Transform coachParentObj = null!;

    /// <summary>Seen while there is no picture of him.</summary>
    public SceneObject? anybody;

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        var coach = Mesh2DAnimation.CreateMesh2DAnimation(it.Get(COACH_MESH_ILLUST) is { Length: > 0 } name ? name : DefaultCoach, coachParentObj);
        anybody?.active = coach == null;
        coach?.Speak(_contents);
    }
}
