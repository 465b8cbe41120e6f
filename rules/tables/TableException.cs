namespace Rules.Tables;

/// <summary>A table file that can't be used, and why.</summary>
public class TableException(string message, Exception? inner = null) : Exception(message, inner);

/// <summary>A cell holds a name that this version of the game does not know.</summary>
public sealed class UnknownNameException(string message, Exception? inner = null) : TableException(message, inner);
