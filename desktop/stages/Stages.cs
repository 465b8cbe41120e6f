namespace Desktop;

/// <summary>
/// A place that opens at once, without a login: <c>./play --stage NAME</c>. A class in this folder with an empty constructor
/// is found by itself.
/// </summary>
public interface IStage
{
    /// <summary>What stands behind <c>--stage</c>.</summary>
    string Name { get; }

    /// <summary>It talks to a server, so the game's own one is started beside the window.</summary>
    bool NeedsServer => false;

    /// <summary>Puts its objects into the new, empty world. The first frame follows.</summary>
    void Open();
}

public static class Stages
{
    /// <summary>What opens when nobody names a stage.</summary>
    const string First = "game";

    public static IReadOnlyList<IStage> All { get; } =
        [.. typeof(Stages).Assembly.GetTypes()
            .Where(t => t.IsClass && !t.IsAbstract && t.IsAssignableTo(typeof(IStage)))
            .Select(t => (IStage)Activator.CreateInstance(t)!)
            .OrderBy(s => s.Name, StringComparer.Ordinal)];

    public static IStage? Find(string? name) => All.FirstOrDefault(s => s.Name.Equals(name ?? First, StringComparison.OrdinalIgnoreCase));
}
