namespace Rules.Events;

/// <summary>How a button takes the player to another place.</summary>
public enum eTractionType
{
    Scene, Prefab, Web, DestinationTractionID, Custom, WebView,
}
