using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Game.App.Startup;

namespace Game.Tests;

/// <summary>The game's tables as <see cref="ContainerLoader.ReadAll"/> builds them. Their files are read once; each test gets rows of its own, since some change them.</summary>
static class SharedTables
{
    static readonly Func<object, object> _twinOf = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    static readonly Dictionary<(string Folder, LangId Language), object[]> _read = [];

    /// <summary>By the type of a row, what else it refers to.</summary>
    static readonly Dictionary<Type, FieldInfo[]> _parts = [];

    public static void Build()
    {
        var key = (ContainerLoader.TablePath, StringTable.Language);
        if (!_read.TryGetValue(key, out var containers))
        {
            XmlUtil.ParallelDecryptDeserializeAll(ContainerLoader.TablePath, ContainerLoader.ExtensionName, UsingFlags.All, File.ReadAllText(Path.Combine(key.TablePath, "key.txt")).Trim(), out _);
            Assert.That(XmlUtil.Faults, Is.Empty);
            _read[key] = containers = [.. XmlUtil.GetTableClasses(UsingFlags.All).Append(typeof(StringContainer)).Select(XmlUtil.GetContainer).OfType<object>()];
        }
        XmlUtil.Use(UsingFlags.All, containers.Select(one => Copy(one)));
        XmlUtil.TableBuildAll(new(), checkValidity: true);
        Assert.That(XmlUtil.Faults, Is.Empty);
    }

    [return: NotNullIfNotNull(nameof(one))]
    static object? Copy(object? one)
    {
        if (one == null || IsFixed(one.GetType()))
            return one;

        if (one is IDictionary map)
        {
            var copy = (IDictionary)Activator.CreateInstance(map.GetType())!;
            foreach (DictionaryEntry entry in map)
                copy[entry.Key] = Copy(entry.Value);
            return copy;
        }
        if (one is IList list)
        {
            var copy = one is Array ? (IList)_twinOf(one) : (IList)Activator.CreateInstance(one.GetType(), list)!;
            for (var i = 0; i < copy.Count && copy[i] is { } item && !IsFixed(item.GetType()); i++)
                copy[i] = Copy(item);
            return copy;
        }

        var twin = _twinOf(one);
        if (!_parts.TryGetValue(one.GetType(), out var parts))
            _parts[one.GetType()] = parts = [.. PartsOf(one.GetType())];
        foreach (var part in parts)
            part.SetValue(twin, Copy(part.GetValue(one)));
        return twin;
    }

    static IEnumerable<FieldInfo> PartsOf(Type? type) => type == null ? [] :
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(field => !IsFixed(field.FieldType)).Concat(PartsOf(type.BaseType));

    /// <summary>Nobody can change a text or a number in place.</summary>
    static bool IsFixed(Type type) => type.IsValueType || type == typeof(string);
}
