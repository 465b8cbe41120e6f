namespace Server;

/// <summary>What players can read: terms, privacy, offers. The files lie in <c>pages/</c>.</summary>
static class Pages
{
    /// <summary>Players find them below this path.</summary>
    public const string Path = "pages";

    /// <summary>None for a name that nobody wrote.</summary>
    public static string? Read(string name)
    {
        using var file = typeof(Pages).Assembly.GetManifestResourceStream($"{Path}/{name}.html");
        if (file == null)
            return null;
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }
}
