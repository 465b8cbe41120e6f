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
        XmlUtil.Use(UsingFlags.All, containers.Select(one => Copy(one)!));
        XmlUtil.TableBuildAll(new(), checkValidity: true);
        Assert.That(XmlUtil.Faults, Is.Empty);
    }

    static object? Copy(object? one)
    {
        if (one == null || IsFixed(one.GetType()))
            return one;

        var twin = _twinOf(one);
        if (twin is object?[] row)
            for (var i = 0; i < row.Length; i++)
                row[i] = Copy(row[i]);
        else
            foreach (var part in PartsOf(one.GetType()))
                part.SetValue(twin, Copy(part.GetValue(one)));
        return twin;
    }

    /// <summary>Lists are like everything else: what they hold lies in an array.</summary>
    static FieldInfo[] PartsOf(Type type)
    {
        if (!_parts.TryGetValue(type, out var parts))
            _parts[type] = parts =
            [
                .. type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(field => !IsFixed(field.FieldType)),
                .. type.BaseType is { } home ? PartsOf(home) : [],
            ];
        return parts;
    }

    /// <summary>Nobody can change a text or a number in place, and the rows of texts are only read.</summary>
    static bool IsFixed(Type type) => type.IsValueType || type == typeof(string) || type == typeof(StringItem);
}
