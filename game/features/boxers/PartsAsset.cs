namespace Game.Features.Boxers;

/// <summary>
/// Knows all parts of boxers, and makes a boxer's model of those that he wears: one skinned mesh, with face, beard and whatever does
/// not bend beside it.
/// </summary>
/// <remarks>
/// PartsAsset.cs         the table of parts
/// PartsAsset.Models.cs  how a model comes together
/// </remarks>
public sealed partial class PartsAsset : SceneComponent
{
    public const string FileName = "PartsTable";

    /// <summary>Places of a boxer's look: one name for each kind of costume.</summary>
    public static readonly int TypeCount = Enum.GetValues<CostumeType>().Length;

    static PartsAsset? _instance;

    readonly Dictionary<string, HashSet<string>> _effects = [];
    readonly Dictionary<string, Dictionary<string, string>> _bodies = [];
    readonly Dictionary<string, string> _matcaps = [];
    readonly Dictionary<CostumeType, string> _substitutes = [];
    Dictionary<string, PartsData>? _table;

    /// <summary>Made when a boxer first dresses, and gone with its scene.</summary>
    public static PartsAsset instance => _instance.OrNull() ?? new SceneObject(nameof(PartsAsset)).Add<PartsAsset>();

    public IReadOnlyDictionary<string, PartsData> table => _table ??= Load();

    /// <summary>By kind of costume; an empty place has none.</summary>
    public PartsData?[] defaultParts { get; } = new PartsData?[TypeCount];

    public PartsData? this[string? name] => string.IsNullOrEmpty(name) ? null : table.GetValueOrDefault(name);

    /// <summary>In their order; names without a part are left out.</summary>
    public List<PartsData> GetPartsData(IEnumerable<string?> names) => [.. names.Select(name => this[name]).OfType<PartsData>()];

    public string? GetSubstituteFileName(CostumeType type) => _substitutes.GetValueOrDefault(type);

    public HashSet<string> GetPartsEffects(IEnumerable<string?> names) =>
        [.. names.SelectMany(name => _effects.GetValueOrDefault(name ?? "") ?? [])];

    /// <summary>The light on the skin of that shape.</summary>
    public Texture? GetMatcapTexture(string? shape) =>
        _matcaps.TryGetValue(shape ?? "", out var file) ? ResourceManager.LoadTexture(file) : null;

    /// <summary>Writes a part into its place of a look.</summary>
    public static void SetPartsName(ref string[]? names, CostumeType type, string name)
    {
        if (names is not { Length: > 0 })
            names = [.. Enumerable.Repeat("", TypeCount)];
        names[(int)type] = name;
    }

    protected override void Created() => _instance = this;

    protected override void Destroyed()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    /// <summary>The first row of a name counts.</summary>
    Dictionary<string, PartsData> Load()
    {
        var container = XmlContainer<PartsContainer>.Load(FileName);
        var parts = new Dictionary<string, PartsData>();
        foreach (var part in container.listParts)
            parts.TryAdd(part.Name, part);
        foreach (var row in container.listDefaults)
            defaultParts[(int)row.Type] = parts.GetValueOrDefault(row.Name);
        foreach (var group in container.effects.GroupBy(row => row.PartsName))
            _effects[group.Key] = [.. group.Select(row => row.EffectName)];
        foreach (var row in container.listShapeType.Where(row => row.BodyShapeName.Length > 0))
            _bodies.GetOrAdd(row.BodyShapeName).TryAdd(row.BodyType, row.FileName);
        foreach (var row in container.listBodyMaterials)
            _matcaps[row.BodyShapeName] = row.MatcapFileName;
        foreach (var row in container.listSubstitutes)
            _substitutes[row.PartsType] = row.SubstitueName;
        return parts;
    }
}
