namespace Game;

/// <summary>Names this assembly, for those who look up its components by name.</summary>
public static class GameAssembly
{
    /// <summary>Templates find classes only in what is loaded, so programs call this before they read content.</summary>
    public static void Load()
    {
    }
}
