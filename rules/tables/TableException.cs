namespace Rules.Tables;

/// <summary>A table file that can't be used, and why.</summary>
public sealed class TableException(string message, Exception? inner = null) : Exception(message, inner);
