using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine;

/// <summary>
/// Finds classes by the names that content files use. It reads only the names out of the assemblies: loading thousands of
/// types to find a hundred would cost the start more than everything else in this folder.
/// </summary>
static unsafe class TypeIndex
{
    readonly record struct Place(Module module, int token);

    static readonly Lock _lock = new();
    static readonly HashSet<Assembly> _seen = [];
    static readonly Dictionary<string, List<Place>> _types = [];        // by class name, and by the name of [Named]
    static readonly Dictionary<string, List<Place>> _methods = [];      // by the name of [Named]
    static readonly List<Place> _named = [];
    static int _assemblies;
    static bool _isKnown;

    static TypeIndex() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => Volatile.Write(ref _isKnown, false);

    /// <summary>Grows when assemblies were loaded, and with them names.</summary>
    public static int version
    {
        get
        {
            if (Volatile.Read(ref _isKnown))
                return _assemblies;
            lock (_lock)
                Refresh();
            return _assemblies;
        }
    }

    /// <summary>A class by its own name or the one it has in files. The game's classes win over the engine's.</summary>
    public static Type? Named(string name, Type baseType)
    {
        lock (_lock)
        {
            Refresh();
            return Places(_types, name).Select(p => p.module.ResolveType(p.token)).FirstOrDefault(t => t.IsAssignableTo(baseType) && !t.IsGenericTypeDefinition);
        }
    }

    /// <summary>The static method behind a key of a template.</summary>
    public static MethodInfo? Method(string name)
    {
        lock (_lock)
        {
            Refresh();
            return Places(_methods, name).Select(p => (MethodInfo?)p.module.ResolveMethod(p.token)).FirstOrDefault();
        }
    }

    /// <summary>All classes of a kind, for the check.</summary>
    public static IEnumerable<Type> All(Type baseType)
    {
        lock (_lock)
        {
            Refresh();
            return [.. _types.Values.SelectMany(p => p).Distinct().Select(p => p.module.ResolveType(p.token)).Where(t => t.IsAssignableTo(baseType) && !t.IsAbstract)];
        }
    }

    /// <summary>Gets to know the classes that templates name most. Runs beside the start, which would else wait for it.</summary>
    public static void Warm()
    {
        Place[] named;
        lock (_lock)
        {
            Refresh();
            named = [.. _named];
        }
        foreach (var place in named)
            if (place.module.ResolveType(place.token) is var type && type.IsAssignableTo(typeof(SceneComponent)))
                FieldSet.Of(type);
    }

    /// <summary>How the classes of a kind are called in files, to hint at the right name.</summary>
    public static IEnumerable<string> NamesOf(Type baseType) =>
        All(baseType).Select(t => t.GetCustomAttribute<NamedAttribute>()?.name ?? t.Name).Concat(baseType == typeof(SceneComponent) ? _methods.Keys : []);

    static IEnumerable<Place> Places(Dictionary<string, List<Place>> index, string name) =>
        index.TryGetValue(name, out var places) ? Enumerable.Reverse(places) : [];

    /// <summary>Takes in what was loaded since the last question: the engine first, then what stands on it.</summary>
    static void Refresh()
    {
        if (Volatile.Read(ref _isKnown))
            return;
        Volatile.Write(ref _isKnown, true);

        var engine = typeof(TypeIndex).Assembly;
        var loaded = AppDomain.CurrentDomain.GetAssemblies();
        _assemblies = loaded.Length;

        foreach (var assembly in loaded.Where(a => !a.IsDynamic).OrderBy(a => a != engine))
            if (_seen.Add(assembly) && (assembly == engine || assembly.GetReferencedAssemblies().Any(r => r.Name == engine.GetName().Name)))
                Read(assembly);
    }

    static void Read(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var blob, out var length))
            return;

        var reader = new MetadataReader(blob, length);
        var module = assembly.ManifestModule;
        foreach (var handle in reader.TypeDefinitions)
            if (reader.GetString(reader.GetTypeDefinition(handle).Name) is { } name && name[0] != '<')      // those of the compiler
                Add(_types, name, module, handle);

        // Marks are found by their constructor: an assembly has tens of thousands of other attributes.
        var constructor = ConstructorOfNamed(reader);
        if (constructor.IsNil)
            return;
        foreach (var handle in reader.CustomAttributes)
        {
            var mark = reader.GetCustomAttribute(handle);
            if (mark.Constructor != constructor || mark.Parent.Kind is not (HandleKind.TypeDefinition or HandleKind.MethodDefinition))
                continue;
            var value = reader.GetBlobReader(mark.Value);
            value.ReadUInt16();
            if (value.ReadSerializedString() is not { } name)
                continue;
            Add(mark.Parent.Kind == HandleKind.TypeDefinition ? _types : _methods, name, module, mark.Parent);
            if (mark.Parent.Kind == HandleKind.TypeDefinition)
                _named.Add(new(module, MetadataTokens.GetToken(mark.Parent)));
        }
    }

    static void Add(Dictionary<string, List<Place>> index, string name, Module module, EntityHandle handle)
    {
        if (!index.TryGetValue(name, out var places))
            index[name] = places = [];
        places.Add(new(module, MetadataTokens.GetToken(handle)));
    }

    static EntityHandle ConstructorOfNamed(MetadataReader reader)
    {
        foreach (var handle in reader.MemberReferences)
            if (reader.GetMemberReference(handle).Parent is { Kind: HandleKind.TypeReference } parent
                && reader.StringComparer.Equals(reader.GetTypeReference((TypeReferenceHandle)parent).Name, nameof(NamedAttribute)))
                return handle;

        // Only the engine itself has the class.
        foreach (var handle in reader.TypeDefinitions)
            if (reader.StringComparer.Equals(reader.GetTypeDefinition(handle).Name, nameof(NamedAttribute)))
                return reader.GetTypeDefinition(handle).GetMethods().First(m => reader.StringComparer.Equals(reader.GetMethodDefinition(m).Name, ".ctor"));
        return default;
    }
}
