namespace Engine;

/// <summary>A fault in a content file, with its place: "popups.yaml:15 what is wrong".</summary>
public sealed class ContentException : Exception
{
    public ContentException(string message) : base(message) => (place, fault) = ("", message);

    public ContentException(string place, string fault) : base($"{place} {fault}") => (this.place, this.fault) = (place, fault);

    /// <summary>File and line; "" if the fault has none.</summary>
    public string place { get; }
    public string fault { get; }
}
