using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// What .NET knows of countries comes from a library that small Linux systems lack, and without it a program ends at its first number. The game needs
/// little of it, and goes on with the player's language and what all countries share.
/// </summary>
public static class Cultures
{
    /// <summary>Must come before anything is written or compared.</summary>
    public static void Begin()
    {
        AppContext.SetSwitch("System.Globalization.PredefinedCulturesOnly", false);
        if (!OperatingSystem.IsLinux() || HasLibrary())
            return;

        AppContext.SetSwitch("System.Globalization.Invariant", true);
        var system = Array.ConvertAll(["LC_ALL", "LC_MESSAGES", "LANG"], Environment.GetEnvironmentVariable);
        if (Regex.Match(Array.Find(system, name => name is { Length: > 0 }) ?? "", "^([a-z]{2,3})_([A-Z]{2})") is { Success: true } player)
            CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.DefaultThreadCurrentUICulture = new($"{player.Groups[1]}-{player.Groups[2]}");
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
