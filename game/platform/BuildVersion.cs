namespace Game.Platform;

public sealed class BuildVersion : Settings<BuildVersion>
{
    public string _BuildNumber = "";
    public string _BuildDate = "";
    public string _BuildCommit = "";

    public static string Version => typeof(BuildVersion).Assembly.GetName().Version?.ToString(3) ?? "";

    public bool valid => _BuildDate.Length > 0;

    /// <summary>As the title screen shows it: "v1.2.3 45".</summary>
    public static string GetVersionString() => $"v{Version} {Instance._BuildNumber}".TrimEnd();
}
