namespace Game.UI.Framework;

/// <summary>Screens that code names before they are there: <c>content/settings/ComingScreens.yaml</c>.</summary>
public sealed class ComingScreens : SettingsAsset
{
    public string[] names = [];
}
