namespace Velmora.Game;

/// <summary>A part of the game manager, which calls the two hooks at start-up.</summary>
public abstract class GameManagerComponent : SceneComponent
{
    public virtual void Init()
    {
    }

    public virtual void Init(Intent it)
    {
    }
}

/// <summary>Registers itself when it is created; nobody searches for it or makes it.</summary>
public abstract class GameManagerComponent<T> : GameManagerComponent where T : GameManagerComponent<T>
{
    static T? _instance;

    public static T? instance => _instance.OrNull();

    protected override void Created() => _instance = (T)this;

    protected override void Destroyed() => _instance = null;
}
