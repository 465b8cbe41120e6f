namespace Engine;

partial class SceneObject
{
    /// <summary>Calls a method of every component by its name. Answers how many there were; hidden objects hear nothing.</summary>
    public int Send(string message, object? argument = null, bool required = false)
    {
        var heard = Tell(message, argument, below: false);
        if (required && heard == 0)
            Log.Error($"Nobody on '{path}' hears {message}");
        return heard;
    }

    /// <summary>The same for the object and all shown ones below.</summary>
    public int Broadcast(string message, object? argument = null) => Tell(message, argument, below: true);

    /// <summary>Calls each component that is a <typeparamref name="T"/>. Hidden objects hear nothing.</summary>
    /// <param name="below">Also those of all shown objects below.</param>
    public int Deliver<T>(Action<T> call, bool below = false) where T : class
    {
        var heard = 0;
        var listeners = Listeners(below);
        foreach (var component in listeners)
        {
            if (component is not T listener || component.isGone)
                continue;
            heard++;
            try
            {
                call(listener);
            }
            catch (Exception e)
            {
                World.Report(component, typeof(T).Name, e);
            }
        }
        World.current.GiveBack(listeners);
        return heard;
    }

    internal void TellCollision(Collision collision, bool began)
    {
        var listeners = Listeners(below: false);
        foreach (var component in listeners)
            if (component.isCreated)
                component.TellCollision(collision, began);
        World.current.GiveBack(listeners);
    }

    int Tell(string message, object? argument, bool below)
    {
        var heard = 0;
        var listeners = Listeners(below);
        var known = Callable.Known(message);
        foreach (var component in listeners)
        {
            // An earlier one may have hidden or destroyed it.
            if (Callable.Find(component.GetType(), message, argument, known) is not { } method || component.isGone || !component.sceneObject.isShown)
                continue;
            heard++;
            method.TryInvoke(component, argument);
        }
        World.current.GiveBack(listeners);
        return heard;
    }

    List<SceneComponent> Listeners(bool below)
    {
        var list = World.current.Borrow();
        if (below)
            CollectShown(list);
        else if (isShown)
            list.AddRange(_components);
        return list;
    }

    void CollectShown(List<SceneComponent> list)
    {
        if (!isShown)
            return;
        list.AddRange(_components);
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.CollectShown(list);
    }
}
