namespace Game.Core;

/// <summary>A manager that is a component on a scene object. Reach it through <see cref="MonoSingleton{T}.instance"/>.</summary>
public abstract class MonoSingleton : SceneComponent
{
    long _createTime;

    /// <summary>When the manager was made, in local ticks; 0 until somebody asked. The older of two duplicates stays.</summary>
    public long CreateTime => _createTime;

    /// <summary>False for a manager that survives scene loads.</summary>
    public virtual bool destroyOnLoad => true;

    public virtual void Init()
    {
    }

    /// <summary>Takes what the game-data answer brought: after the login, and again on each new day, as nothing in it holds longer.</summary>
    public virtual void Init(Intent it)
    {
    }

    /// <summary>The game goes back to its title: whoever lives on forgets the player.</summary>
    public virtual void OnReset()
    {
    }

    public static void ResetAll() => SceneObject.FindAll<MonoSingleton>().ForEach(static manager => manager.OnReset());

    protected virtual void OnBeforeQuit()
    {
    }

    public void SetCreateTime() => _createTime = Clock.utcNow.ToLocalTime().Ticks;

    public bool IsValidCreateTime() => _createTime != 0;
}

/// <summary>Finds the one manager of its kind, or makes it on first use.</summary>
public abstract class MonoSingleton<T> : MonoSingleton where T : MonoSingleton<T>
{
    static T? _instance;

    /// <summary>Once the program ends, no manager is made any more.</summary>
    static bool isQuiting => GameLoop.isQuitting;

    /// <summary>The live manager. None only while the program ends.</summary>
    public static T instance
    {
        get
        {
            if (available || isQuiting)
                return _instance!;

            _instance = SceneObject.FindFirst<T>();
            if (_instance == null)
                Make();

            return _instance!;
        }
    }

    /// <summary>Whether the manager lives. Asking never makes it.</summary>
    public static bool available => _instance != null;

    /// <summary>Managers are listed under "Manager", whose scene takes them along when it goes.</summary>
    static void Make()
    {
        _instance = SingletonManager.Template(typeof(T)) is { } template
            ? template.Copy().Get<T>()
            : new SceneObject(typeof(T).Name).Add<T>();

        _instance!.SetCreateTime();
        if (!_instance.destroyOnLoad)
            _instance.sceneObject.KeepThroughLoads();
        else if (SceneObject.Find("Manager") is { } home)
            _instance.transform.SetParent(home.transform, keepWorld: false);
    }

    /// <summary>Any object of the class clears the stored one: the next access finds the duplicate that is left.</summary>
    protected override void Destroyed() => _instance = null;

    protected override void Quitting()
    {
        OnBeforeQuit();
        _instance = null;
    }
}
