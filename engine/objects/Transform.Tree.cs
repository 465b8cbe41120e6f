using System.Buffers;
using System.Collections;
using System.Numerics;

namespace Engine;

partial class Transform
{
    static readonly List<Transform> _none = [];

    readonly List<Transform> _children = [];
    Transform? _parent;
    Scene? _scene;                          // of a root
    List<Transform> _siblings = _none;      // of its parent or its scene
    int _index;

    public Transform? parent => _parent;
    public int childCount => _children.Count;
    public Transform this[int i] => _children[i];

    /// <summary>Place among its siblings.</summary>
    [Runtime]
    public int index
    {
        get => _index;
        set
        {
            var siblings = _siblings;
            value = Math.Clamp(value, 0, Math.Max(0, siblings.Count - 1));
            if (value == _index)
                return;
            siblings.RemoveAt(_index);
            siblings.Insert(value, this);
            Number(siblings, Math.Min(value, _index));
            sceneObject.Moved();
        }
    }

    /// <summary>Every move says what it keeps: the place in the world, or the local one. Without a parent it becomes a root of its scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld)
    {
        parent = parent.OrNull();
        if (isGone || ReferenceEquals(parent, _parent))
            return;
        for (var above = parent; above is not null; above = above._parent)
        {
            if (ReferenceEquals(above, this))
            {
                Log.Error($"'{sceneObject.path}' can't move below itself, to '{parent!.sceneObject.path}'");
                return;
            }
        }
        if (parent is { sceneObject.isTemplate: true } && !sceneObject.isTemplate)
        {
            Log.Error($"'{sceneObject.path}' can't move into the template '{parent.sceneObject.path}'");
            return;
        }

        var (position, rotation, scale) = keepWorld ? (this.position, this.rotation, worldScale) : default;
        Attach(parent, sceneObject.isTemplate ? null : scene);
        if (keepWorld)
        {
            this.position = position;
            this.rotation = rotation;
            var above = parent?.worldScale ?? Vector3.One;
            localScale = new(Share(scale.X, above.X), Share(scale.Y, above.Y), Share(scale.Z, above.Z));
        }
        sceneObject.Moved();

        static float Share(float whole, float above) => above == 0 ? 0 : whole / above;
    }

    /// <summary>A direct child by name, or a path with slashes.</summary>
    public Transform? Find(string nameOrPath)
    {
        Transform? at = this;
        var path = nameOrPath.AsSpan();
        foreach (var part in path.Split('/'))
            at = at?.Child(path[part]);
        return at;
    }

    Transform? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in _children)
            if (name.SequenceEqual(child.sceneObject.name))
                return child;
        return null;
    }

    /// <summary>The scene in whose tree it stands; null for templates and what is gone.</summary>
    internal Scene? scene => _parent is { } above ? above.scene : _scene;

    /// <summary>Changes the place in the tree and nothing else. Without a parent and a scene it hangs nowhere.</summary>
    internal void Attach(Transform? parent, Scene? scene)
    {
        if (!ReferenceEquals(_siblings, _none))
        {
            _siblings.RemoveAt(_index);
            Number(_siblings, _index);
        }

        _parent = parent;
        _scene = parent is null ? scene : null;
        _siblings = parent?._children ?? scene?.rootPlaces ?? _none;
        _index = 0;
        if (!ReferenceEquals(_siblings, _none))
        {
            _index = _siblings.Count;
            _siblings.Add(this);
        }
        MarkMoved();
        if (World.exists)
            World.current.treeVersion++;
    }

    static void Number(List<Transform> siblings, int from)
    {
        for (var i = from; i < siblings.Count; i++)
            siblings[i]._index = i;
        if (World.exists)
            World.current.treeVersion++;
    }

    public Walk GetEnumerator() => new(_children);
    IEnumerator<Transform> IEnumerable<Transform>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Goes over the children that were there at the beginning and are not gone yet.</summary>
    public struct Walk : IEnumerator<Transform>
    {
        readonly Transform[] _all;
        readonly int _count;
        int _next;

        internal Walk(List<Transform> children)
        {
            _count = children.Count;
            _all = _count == 0 ? [] : ArrayPool<Transform>.Shared.Rent(_count);
            children.CopyTo(_all);
        }

        public Transform Current { get; private set; } = null!;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            while (_next < _count)
            {
                Current = _all[_next++];
                if (!Current.isGone)
                    return true;
            }
            return false;
        }

        public void Reset() => _next = 0;

        public readonly void Dispose()
        {
            if (_count == 0)
                return;
            _all.AsSpan(0, _count).Clear();
            ArrayPool<Transform>.Shared.Return(_all);
        }
    }
}
