using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Names this assembly, for those who look up its components by name.</summary>
public static class GameAssembly
{
    /// <summary>Templates find classes only in what is loaded, so programs call this before they read content.</summary>
    public static void Load()
    {
    }

    /// <summary>Looks for classes by what they are, which takes long the first time, on another core while the window opens.</summary>
    public static void WarmUp() => _ = Task.Run(() =>
    {
        foreach (var seeker in new[] { typeof(GameModeManager), typeof(GameDataReaders), typeof(AnswerNews) })
            RuntimeHelpers.RunClassConstructor(seeker.TypeHandle);
    });
}
