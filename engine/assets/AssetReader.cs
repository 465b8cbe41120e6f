using System.Collections.Concurrent;

namespace Engine;

/// <summary>Turns built bytes into objects of one type.</summary>
abstract class AssetReader
{
    static readonly ConcurrentDictionary<Type, AssetReader?> _readers = [];

    /// <summary>The type under which the builder stored the assets.</summary>
    public abstract string kind { get; }

    /// <summary>Null if the pack has no such asset. Throws what is wrong with it.</summary>
    public abstract object? Read(AssetPack pack, string path);

    /// <summary>Null for a type that is no asset.</summary>
    public static AssetReader? For(Type type) => _readers.GetOrAdd(type, static type =>
    {
        if (type == typeof(string))
            return new Of<TextFile>(file => file.text);
        if (type == typeof(SceneObject))
            return new TemplateReader();
        if (type.IsAssignableTo(typeof(SettingsAsset)))
            return new Of<DataValue>(data => new ValueReader().ReadObject(type, data));
        return type.GetInterfaces().Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IAsset<>) && i.GenericTypeArguments[0] == type)
            ? (AssetReader)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type), [null])!
            : null;
    });

    /// <summary>The reader for a kind of an index: of a template comes an object, not its text.</summary>
    public static AssetReader? ForName(string kind) => kind switch
    {
        nameof(TemplateSource) => For(typeof(SceneObject)),
        nameof(TextFile) => For(typeof(string)),
        _ => TypeIndex.Named(kind, typeof(object)) is { } found ? For(found) : null,
    };

    sealed class Of<T>(Func<T, object>? then) : AssetReader where T : IAsset<T>
    {
        public override string kind => typeof(T).Name;

        public override object? Read(AssetPack pack, string path)
        {
            if (pack.Find(kind, path) is not { } file)
                return null;
            var asset = T.Read(file);
            return then == null ? asset : then(asset);
        }
    }
}

/// <summary>A text that the game reads whole: <c>AssetLoader.Load&lt;string&gt;(path)</c>.</summary>
public sealed record TextFile(string text) : IAsset<TextFile>
{
    public static TextFile Read(AssetFile file) => new(System.Text.Encoding.UTF8.GetString(file.bytes.Span));
}
