namespace ContentBuilder.Build;

/// <summary>
/// Turns one kind of source into built files. Steps are found by themselves: a class with an empty constructor is enough.
/// What a step built is kept until one of its sources changes, or the step's own code: the folder of its namespace.
/// </summary>
public interface IBuildStep
{
    /// <summary>Patterns below <c>content/</c>, such as <c>"sounds/**/*.yaml"</c>; none for what comes from code alone.</summary>
    IReadOnlyList<string> Sources { get; }

    /// <summary>Which sources one job gets. Jobs run side by side.</summary>
    JobSize Size => JobSize.File;

    /// <summary>Folders of code below the checkout on which the result depends, beside the step's own.</summary>
    IReadOnlyList<string> Code => [];

    void Build(BuildJob job);
}

public enum JobSize { File, Folder, All }
