namespace ContentBuilder.Tests.Bodies;

/// <summary>The content of this checkout, built once for all tests.</summary>
static class OwnContent
{
    static readonly Lazy<BuildReport> _report = new(() => ContentBuild.Run(Checkout()));

    public static string Folder => _report.Value.Folder;

    public static string Checkout()
    {
        var folder = new DirectoryInfo(TestContext.CurrentContext.TestDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "tools", "content")))
            folder = folder.Parent!;
        return folder.FullName;
    }
}
