namespace Game.Resources;

/// <summary>Names of everything that a match wants ready before it starts.</summary>
public sealed class PreloadData
{
    public readonly HashSet<string> animations = [], effects = [], sequences = [];

    public void AddAnimation(string? name) => Add(animations, name);

    public void AddEffect(string? name) => Add(effects, name);

    public void AddSequence(string? name) => Add(sequences, name);

    static void Add(HashSet<string> names, string? name)
    {
        if (!string.IsNullOrEmpty(name))
            names.Add(name);
    }
}

/// <summary>Can be made ready before a match.</summary>
public interface IPreload
{
    bool isDone { get; }

    void Preload(PreloadData? data);
}

/// <summary>Knows what it will need in a match.</summary>
public interface IPreloadable
{
    void Compile(SceneComponent? owner, PreloadData? data);
}
