namespace Engine;

/// <summary>
/// A thing in the world: a place in the tree and the components that make it what it is. A template is one that sleeps:
/// it can be read and copied, and nothing in it runs.
/// </summary>
public sealed partial class SceneObject : ICanBeGone
{
    /// <summary>Without a parent it becomes a root of the active scene.</summary>
    public SceneObject(string name = "", Transform? parent = null) => throw new NotImplementedException();

    public string name { get; set; }
    public string tag { get; set; }

    /// <summary>0 to 31, see <see cref="Layers"/>.</summary>
    public int layer { get; set; }

    /// <summary>Its own switch.</summary>
    public bool active { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>It is switched on, and everything above it too.</summary>
    public bool isShown => throw new NotImplementedException();
    public bool isGone => throw new NotImplementedException();
    public bool isTemplate => throw new NotImplementedException();
    public Transform transform => throw new NotImplementedException();
    public Scene scene => throw new NotImplementedException();

    /// <summary>On a shown object the new component gets <c>Created</c> and <c>Enabled</c> within the call.</summary>
    public T Add<T>() where T : SceneComponent => (T)Add(typeof(T));
    public SceneComponent Add(Type type) => throw new NotImplementedException();

    /// <summary>Takes one component away, as <see cref="Destroy"/> does with a whole object.</summary>
    public void Remove(SceneComponent component) => throw new NotImplementedException();

    /// <summary>The first component that is a <typeparamref name="T"/>, which may be an interface.</summary>
    public T? Get<T>() where T : class => throw new NotImplementedException();

    /// <summary>Looks at itself first, then below in the order of the tree.</summary>
    public T? GetBelow<T>(bool hiddenToo = false) where T : class => throw new NotImplementedException();

    /// <summary>Looks at itself first, then at its parents, hidden ones too.</summary>
    public T? GetAbove<T>() where T : class => throw new NotImplementedException();
    public List<T> AllOn<T>() where T : class => throw new NotImplementedException();
    public List<T> AllBelow<T>(bool hiddenToo = false) where T : class => throw new NotImplementedException();
    public List<T> AllAbove<T>() where T : class => throw new NotImplementedException();

    /// <summary>Copies the whole tree with what content files can set. References inside it point into the copy, others stay.</summary>
    public SceneObject Copy(Transform? parent = null, string? name = null) => throw new NotImplementedException();

    /// <summary>Hides it and takes it out of the tree at once; <c>Destroyed</c> runs at the end of the frame.</summary>
    public void Destroy() => throw new NotImplementedException();

    /// <summary>The same with <c>Destroyed</c> in the call.</summary>
    public void DestroyNow() => throw new NotImplementedException();

    /// <summary>Loading another scene leaves it alone.</summary>
    public void KeepThroughLoads() => throw new NotImplementedException();

    /// <summary>A shown object, by name or by path: "Name", "Parent/Name", or "/Root/Name" from the very top.</summary>
    public static SceneObject? Find(string nameOrPath) => throw new NotImplementedException();
    public static SceneObject? FindTagged(string tag) => throw new NotImplementedException();
    public static List<SceneObject> AllTagged(string tag) => throw new NotImplementedException();

    /// <summary>The oldest component that is a <typeparamref name="T"/>.</summary>
    public static T? FindFirst<T>(bool hiddenToo = false) where T : class => throw new NotImplementedException();

    /// <summary>Oldest first.</summary>
    public static List<T> FindAll<T>(bool hiddenToo = false) where T : class => throw new NotImplementedException();

    /// <summary>Calls a method of every component by its name. Answers how many there were; hidden objects hear nothing.</summary>
    public int Send(string message, object? argument = null, bool required = false) => throw new NotImplementedException();

    /// <summary>The same for the object and all shown ones below.</summary>
    public int Broadcast(string message, object? argument = null) => throw new NotImplementedException();

    /// <summary>Calls each component that is a <typeparamref name="T"/>.</summary>
    public int Deliver<T>(Action<T> call) where T : class => throw new NotImplementedException();

    /// <summary>The root of a template. What is made below it sleeps as well.</summary>
    internal static SceneObject NewTemplate(string name) => throw new NotImplementedException();

    /// <summary>Tells all components of the tree that their fields were filled.</summary>
    internal void TellFieldsSet() => throw new NotImplementedException();

    /// <summary>What is gone counts as null.</summary>
    public static bool operator ==(SceneObject? x, SceneObject? y) => ReferenceEquals(x.OrNull(), y.OrNull());
    public static bool operator !=(SceneObject? x, SceneObject? y) => !(x == y);
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => base.GetHashCode();
    public override string ToString() => name;
}
