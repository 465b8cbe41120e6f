using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What .NET knows of countries comes from a library that small Linux systems lack, and without it a program ends at its first number. The game needs
/// little of it, and goes on with what all countries share.
/// </summary>
public static class Cultures
{
    /// <summary>Must come before anything is written or compared.</summary>
    public static void Begin()
    {
        AppContext.SetSwitch("System.Globalization.PredefinedCulturesOnly", false);
        if (OperatingSystem.IsLinux() && !HasLibrary())
            AppContext.SetSwitch("System.Globalization.Invariant", true);
    }

    /// <summary>Its name carries its version.</summary>
    static bool HasLibrary()
    {
        for (var version = 100; version >= 50; version--)
            if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out _))
                return true;
        return false;
    }
}
