namespace Rules.Player.Records;

/// <summary>A few choices of the player that the server keeps for the client.</summary>
public sealed class SavedCustomData
{
    public const string SAVED_CUSTOM_DATA = "SAVED_CUSTOM_DATA";

    /// <summary>Whether the player allows adverts to follow them.</summary>
    [JsonAttrib(Name = "ATT")] public int AppTrackingTransparencyData { get; set; }

    /// <summary>The server does not know it yet.</summary>
    public bool IsDirty { get; set; }

    public bool ForceSend
    {
        set => IsDirty |= value;
    }
}
