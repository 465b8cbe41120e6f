namespace Game.Core;

/// <summary>Base of the platform modules: friends, inventory, shop, mail and others.</summary>
public abstract class QuorinsBase<T> : ServiceBase where T : QuorinsBase<T>, new()
{
    protected static T? _instance;

    static QuorinsBase() => GameLoop.onBegin += static () => _instance = null;

    /// <summary>Tells how a request of the module ended.</summary>
    public delegate void OnActionResult(QuorinsResult result);

    public static T Instance => _instance ??= new T();

    /// <summary>Whether the module was made. Asking never makes it.</summary>
    public static bool Available => _instance != null;

    public virtual bool isLoaded { get; protected set; }

    public virtual bool isBusy { get; protected set; }

    /// <summary>Takes what the game-data answer brought.</summary>
    public virtual void Init(Intent? it) => isLoaded = true;
}
