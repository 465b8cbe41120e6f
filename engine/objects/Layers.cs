namespace Engine;

/// <summary>The names of the 32 layers, which <c>content/layers.yaml</c> lists from 0 on.</summary>
public static class Layers
{
    static IReadOnlyList<DataValue> names => AssetLoader.Load<DataValue>("layers")?.list ?? [];

    /// <summary>−1 for an unknown name.</summary>
    public static int Number(string name)
    {
        var all = names;
        for (var i = 0; i < all.Count; i++)
            if (all[i].text == name)
                return i;
        return -1;
    }

    public static string Name(int number) => names.ElementAtOrDefault(number)?.text ?? "";

    /// <summary>One bit for each layer, as <c>Camera.cullingMask</c> wants them.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            if (Number(name) is >= 0 and var number)
                mask |= 1 << number;
        return mask;
    }
}
