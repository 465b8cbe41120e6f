namespace Engine;

/// <summary>Settings filled from the file that is named like their class: <c>content/settings/GameSettings.yaml</c>.</summary>
public abstract class SettingsAsset;
