namespace Rules.Json;

/// <summary>A text that is no JSON, or a value that does not fit where it should go.</summary>
public sealed class JsonException(string message, Exception? inner = null) : Exception(message, inner);
