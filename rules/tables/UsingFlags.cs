namespace Rules.Tables;

/// <summary>Where a table is used.</summary>
[Flags]
public enum UsingFlags
{
    Invalid = 0,
    Client = 1,
    Server = 2,
    DB = 4,
    Optional = 8,
    All = 15,
}
