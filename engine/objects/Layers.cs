namespace Engine;

/// <summary>The names of the 32 layers, which <c>content/layers.yaml</c> gives.</summary>
public static class Layers
{
    /// <summary>−1 for an unknown name.</summary>
    public static int Number(string name) => throw new NotImplementedException();
    public static string Name(int number) => throw new NotImplementedException();

    /// <summary>One bit for each layer, as <c>Camera.cullingMask</c> wants them.</summary>
    public static int Mask(params ReadOnlySpan<string> names) => throw new NotImplementedException();
}
