namespace Velmora.SceneManagement;

/// <summary>Who is still on the way. A scene that opens stays dark until they stand there.</summary>
public static class Arrivals
{
    static readonly List<SceneObject> _coming = [];

    public static bool AreComing => _coming.Exists(static one => !one.isGone);

    public static void Expect(SceneObject one) => _coming.Add(one);

    public static void Welcome(SceneObject one) => _coming.Remove(one);

    /// <summary>Nobody waits for them any longer.</summary>
    public static void Forget() => _coming.Clear();
}
