using System.Diagnostics.CodeAnalysis;

namespace Engine;

// SceneObject.Life.cs        how it is shown, hidden and destroyed, and which hooks that calls
// SceneObject.Copying.cs     copies
// SceneObject.Search.cs      components and objects by type, name and tag
// SceneObject.Messages.cs    calls by name

/// <summary>
/// A thing in the world: a place in the tree and the components that make it what it is. A template is one that sleeps:
/// it can be read and copied, and nothing in it runs.
/// </summary>
public sealed partial class SceneObject : Mortal
{
    readonly List<SceneComponent> _components = [];

    /// <summary>Without a parent it becomes a root of the active scene.</summary>
    public SceneObject(string name = "", Transform? parent = null) : this(name)
    {
        parent = parent.OrNull();
        transform.Attach(parent, null);
        if (parent is not { sceneObject.isTemplate: true })
            Wake();
    }

    SceneObject(string name)
    {
        (this.name, isTemplate) = (name, true);
        transform = (Transform)SceneComponent.MakeOn(typeof(Transform), this);
        _components.Add(transform);
    }

    public string name { get; set; }
    public string tag { get; set; } = "";

    /// <summary>0 to 31, see <see cref="Layers"/>.</summary>
    public int layer { get; set; }
    public Transform transform { get; }

    /// <summary>Where it stands, with the names of all above it: "/GameData/Pools".</summary>
    public string path
    {
        get
        {
            var length = 0;
            for (var at = transform; at is not null; at = at.parent)
                length += at.sceneObject.name.Length + 1;
            return string.Create(length, transform, static (path, node) =>
            {
                for (var at = node; at is not null; at = at.parent)
                {
                    var name = at.sceneObject.name;
                    name.CopyTo(path[^name.Length..]);
                    path = path[..^name.Length];
                    path[^1] = '/';
                    path = path[..^1];
                }
            });
        }
    }

    /// <summary>It sleeps, and so does everything below it.</summary>
    public bool isTemplate { get; private set; }
    public Scene scene => transform.scene ?? Scene.none;

    /// <summary>On a shown object the new component gets <c>Created</c> and <c>Enabled</c> within the call.</summary>
    public T Add<T>() where T : SceneComponent => (T)Add(typeof(T));

    public SceneComponent Add(Type type)
    {
        var component = SceneComponent.MakeOn(type, this);
        if (isGone)
        {
            component.BeGone();
            return component;
        }
        _components.Add(component);
        if (!isTemplate)
        {
            World.current.components.Add(component);
            component.BeCreated();
            component.UpdateLive();
        }
        return component;
    }

    /// <summary>Takes one component away, as <see cref="Destroy"/> does with a whole object.</summary>
    public void Remove(SceneComponent? component)
    {
        if (component is null or Transform || component.isGone || !ReferenceEquals(component.sceneObject, this))
            return;
        component.enabled = false;
        _components.Remove(component);
        component.BeGone();
    }

    /// <summary>What is gone counts as null.</summary>
    public static bool operator ==(SceneObject? x, SceneObject? y) => ReferenceEquals(x.OrNull(), y.OrNull());
    public static bool operator !=(SceneObject? x, SceneObject? y) => !(x == y);
    public override bool Equals([NotNullWhen(true)] object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => base.GetHashCode();
    public override string ToString() => name;
}
