namespace Engine;

/// <summary>Who is called when something happens: handlers that a template binds, and those that code adds.</summary>
public sealed class EventList
{
    public int count => throw new NotImplementedException();

    /// <summary>Calls all in order. One that fails is logged, and the next runs.</summary>
    public void Run() => throw new NotImplementedException();

    /// <summary>One that is there already is not added again.</summary>
    public void Add(Action call) => throw new NotImplementedException();
    public void AddFirst(Action call) => throw new NotImplementedException();

    /// <summary>Puts one in the place of all.</summary>
    public void Set(Action call) => throw new NotImplementedException();
    public bool Remove(Action call) => throw new NotImplementedException();
    public void Clear() => throw new NotImplementedException();

    /// <summary>A handler by name, as templates name them. A copy of the tree calls its own.</summary>
    internal void Bind(SceneComponent target, string method, object? argument = null) => throw new NotImplementedException();

    /// <summary>The same list for a copied tree.</summary>
    internal EventList Copy(Func<object, object> counterpart) => throw new NotImplementedException();
}
