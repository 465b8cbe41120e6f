namespace Velmora.SceneManagement;

/// <summary>A scene that stands behind the screens: a hall, a gym, a house.</summary>
public sealed class BackgroundData
{
    [Column("Name")] public string name = "";

    /// <summary>Music of the scenes that name none themselves.</summary>
    [Column("BGM")] public string bgm = "";

    [Column("BGM2")] public string ambienceSound = "";

    /// <summary>The audience takes pictures.</summary>
    [Column("Flash")] public bool useFlash;

    /// <summary>Sequences that can open a match here.</summary>
    [Column("Intro")] public List<string> introList = [];
}
