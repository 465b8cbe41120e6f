namespace Game.Core;

/// <summary>Keeps assets that it can drop.</summary>
public interface IMemoryHandler
{
    void UnloadUnusedAssets();
}

/// <summary>Frees memory when modes change and when the machine runs short of it.</summary>
public static class MemoryManager
{
    static readonly List<IMemoryHandler> handlers = [];

    static bool? _isLowMemoryDevice;
    static double _lastWarning = double.NegativeInfinity;

    /// <summary>Nothing is dropped: for whoever goes through all screens again and again, and has the memory for it. That takes him a third less time.</summary>
    public static bool keepsAll { get; set; }

    public static void Init()
    {
        Device.onLowMemory -= OnLowMemory;
        Device.onLowMemory += OnLowMemory;
    }

    public static void Add(IMemoryHandler handler) => handlers.Add(handler);

    public static void Remove(IMemoryHandler handler) => handlers.Remove(handler);

    /// <summary>Deep also collects garbage.</summary>
    public static void UnloadAll(bool deep)
    {
        foreach (var handler in handlers.ToArray())
            handler.UnloadUnusedAssets();
        UnloadUnusedAssets(deep);
    }

    /// <summary>The engine collects garbage itself, and what stays in use is never dropped.</summary>
    public static void UnloadUnusedAssets(bool deep)
    {
        if (keepsAll)
            return;
        if (ResourceManager.available)
            ResourceManager.instance.UnloadSafely(deep);
        else if (deep)
            AssetLoader.UnloadUnused();
    }

    /// <summary>Whether the machine has little memory by the measure of the constants; without one nobody has.</summary>
    public static bool IsLowMemoryDevice()
    {
        if (_isLowMemoryDevice is null && (int)ConstantTable.Instance[ConstantsType.LowSpecMemoryValue] is > 0 and var limit)
            _isLowMemoryDevice = Device.memoryMB <= limit;
        return _isLowMemoryDevice ?? false;
    }

    /// <summary>Warnings come in swarms, and one look at all assets serves them all.</summary>
    static void OnLowMemory()
    {
        if (Math.Abs(Clock.realTime - _lastWarning) < 1)
            return;
        _lastWarning = Clock.realTime;
        UnloadAll(deep: true);
    }
}
