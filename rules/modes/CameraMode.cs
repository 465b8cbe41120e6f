namespace Velmora.SceneManagement;

public enum CameraSelectType
{
    /// <summary>The main camera of the background.</summary>
    Auto = 0,

    /// <summary>The camera of a name.</summary>
    Manual = 1,

    /// <summary>The camera of the matches.</summary>
    InGame = 2,
}

/// <summary>How a scene is looked at: the camera, who is seen, and where the boxers stand.</summary>
public sealed class CameraMode
{
    [Column("Name")] public string name = "";
    [Column("Type")] public CameraSelectType type;

    [Column("CameraName")] public string manualCameraName = "";

    [Column("Blur")] public bool blur;

    /// <summary>Names of <see cref="TargetTag"/>: what appears, and what vanishes.</summary>
    [Column("Shows")] public List<string> showTags = [];

    [Column("Hides")] public List<string> hideTags = [];

    /// <summary>Places of the background under which the boxers are put.</summary>
    [Column("ParentPlayer")] public string parentPlayer = "";

    [Column("ParentEnemy")] public string parentEnemy = "";
    [Column("ParentNpc")] public string parentNpc = "";

    /// <summary>Movements that play after the change, and before it.</summary>
    [Column("Enter")] public string tweenIdEnter = "";

    [Column("Leave")] public string tweenIdLeave = "";

    /// <summary>Only cameras that are chosen by name have one.</summary>
    public string cameraName => type == CameraSelectType.Manual ? manualCameraName : "";
}

/// <summary>Objects of a scene that camera modes speak of, named like their tags.</summary>
public enum TargetTag
{
    Invalid = 0, MainCamera, Player, Enemy, NPC, Respawn, Ring,
}
