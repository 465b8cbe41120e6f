namespace ContentBuilder;

/// <summary>Brings <c>.built/</c> up to date with <c>content/</c>. Without a change this takes a few milliseconds.</summary>
public static class ContentBuild
{
    /// <param name="checkout">The folder that holds <c>content/</c>; the results go to <c>.built/</c> beside it.</param>
    public static BuildReport Run(string checkout) => throw new NotImplementedException();
}

/// <param name="Built">The jobs that ran; 0 when nothing had changed.</param>
/// <param name="Faults">Each with file and line.</param>
public sealed record BuildReport(string Folder, int Built, IReadOnlyList<string> Faults);
