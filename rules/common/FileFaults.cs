namespace Rules.Common;

public static class FileFaults
{
    /// <summary>Another program holds the file: so say Windows, Linux and macOS. Whoever waits may get it.</summary>
    public static bool IsInUse(this IOException fault) => fault.HResult is unchecked((int)0x80070020) or 11 or 35;
}
