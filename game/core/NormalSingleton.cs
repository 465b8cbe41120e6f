namespace Game.Core;

/// <summary>A manager that is a plain object, made on first use, and once for each <see cref="GameLoop"/>.</summary>
public abstract class NormalSingleton<T> where T : NormalSingleton<T>, new()
{
    static T? _instance;

    static NormalSingleton() => GameLoop.onBegin += Destroy;

    public static T Instance => _instance ??= new T();

    /// <summary>Forgets the object: the next access makes a fresh one.</summary>
    public static void Destroy() => _instance = null;
}
