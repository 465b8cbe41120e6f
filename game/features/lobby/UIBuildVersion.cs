namespace Game.Features.Lobby;

/// <summary>Which version runs.</summary>
public sealed class UIBuildVersion : SceneComponent
{
    public UILabel labelVersion = null!;

    protected override void Started() => labelVersion.text = BuildVersion.GetVersionString();
}
