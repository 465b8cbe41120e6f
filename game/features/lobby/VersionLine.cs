namespace Game.Features.Lobby;

/// <summary>Which version runs.</summary>
public sealed class VersionLine : SceneComponent
{
    public UILabel version = null!;

    protected override void Started() => version.text = BuildVersion.GetVersionString();
}
