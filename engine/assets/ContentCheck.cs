namespace Engine;

/// <summary>
/// A component that knows which of its settings name something, such as a picture or a sound. The check asks it in every
/// template; a name that leads nowhere is only seen when somebody misses it.
/// </summary>
public interface IChecked
{
    /// <summary>What is wrong with its settings, without the place: "there is no sprite 'bel'; nearest: bell".</summary>
    IEnumerable<string> Faults();
}

/// <summary>A check of content beyond single templates. A class with an empty constructor is found by itself.</summary>
public interface IContentCheck
{
    /// <summary>Loads what the components of templates need for their own checks.</summary>
    void Prepare() { }

    /// <summary>Each with file and row: "SkillTable.xml: buff 12 wants the icon 'fist', which does not exist".</summary>
    IEnumerable<string> Faults();
}

/// <summary>Follows every reference in the built content before anybody plays.</summary>
public static class ContentCheck
{
    internal static bool isRunning { get; private set; }

    /// <summary>All faults, each once, though a shared template brings them to many screens.</summary>
    public static IReadOnlyList<string> Run()
    {
        if (AssetLoader.pack is not { } pack)
            return ["there is no built content"];

        isRunning = true;
        try
        {
            IContentCheck[] checks = [.. TypeIndex.All(typeof(IContentCheck)).Select(t => (IContentCheck)Activator.CreateInstance(t)!)];
            foreach (var check in checks)
                check.Prepare();
            var faults = pack.entries.SelectMany(entry => FaultsOf(pack, entry)).DistinctBy(f => (f.place, f.fault.Split(": ", 2)[^1]))
                .OrderBy(f => f.place.Split(':')[0], StringComparer.Ordinal).ThenBy(f => f.place.Length).ThenBy(f => f.place, StringComparer.Ordinal)
                .Select(f => f.Message.Trim());
            return [.. faults, .. checks.SelectMany(FaultsOf)];
        }
        finally
        {
            isRunning = false;
        }
    }

    /// <summary>The paths of those that stand by themselves.</summary>
    public static IEnumerable<string> Templates =>
        AssetLoader.pack is { } pack ? pack.entries.Where(entry => entry.Type == nameof(TemplateSource) && !WantsParameters(pack, entry)).Select(entry => entry.Path) : [];

    /// <summary>Such a template is checked where it is included.</summary>
    static bool WantsParameters(AssetPack pack, AssetEntry entry) => pack.Load<TemplateSource>(entry.Path)!.data["params"]?.map.Any(p => p.Value.isEmpty) == true;

    static IEnumerable<string> FaultsOf(IContentCheck check)
    {
        try
        {
            return [.. check.Faults()];
        }
        catch (ContentException fault)
        {
            return [fault.Message.Trim()];
        }
    }

    static IEnumerable<ContentException> FaultsOf(AssetPack pack, AssetEntry entry)
    {
        try
        {
            if (entry.Type == nameof(TemplateSource))
            {
                if (WantsParameters(pack, entry))
                    return [];
                var result = TemplateReader.Build(pack, entry.Path)!.Value;
                return [.. result.faults, .. result.holes];
            }

            // Settings are plain data until their class reads them.
            var type = entry.Type == nameof(DataValue) && TypeIndex.Named(entry.Path, typeof(SettingsAsset)) is { } settings
                ? settings : TypeIndex.Named(entry.Type, typeof(object));
            if (type != null)
                AssetReader.For(type)?.Read(pack, entry.Path);
            return [];
        }
        catch (ContentException fault)
        {
            return [fault];
        }
        catch (Exception e)
        {
            return [new($"{entry.Type} {entry.Path}: {e.Message}")];
        }
    }
}
