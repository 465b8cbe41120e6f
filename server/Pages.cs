namespace Server;

/// <summary>What players can read: terms, privacy, offers. The files lie in <c>pages/</c>.</summary>
static class Pages
{
    /// <summary>Players find them below this path.</summary>
    public const string Path = "pages";

    /// <param name="language">"ko"; a page that is not written in it comes in English.</param>
    public static string? Read(string name, string? language) => (string.IsNullOrEmpty(language) ? null : Read($"{name}_{language}")) ?? Read(name);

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
