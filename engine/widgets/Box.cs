using System.Numerics;

namespace Engine;

/// <summary>A rectangle along the axes, in the space of a panel.</summary>
readonly record struct Box(Vector2 min, Vector2 max)
{
    /// <summary>Holds nothing and overlaps nothing.</summary>
    public static readonly Box none = new(new(float.MaxValue), new(float.MinValue));

    public bool Overlaps(in Box other) => min.X < other.max.X && max.X > other.min.X && min.Y < other.max.Y && max.Y > other.min.Y;
    public bool Holds(in Box other) => min.X <= other.min.X && max.X >= other.max.X && min.Y <= other.min.Y && max.Y >= other.max.Y;
    public Box With(in Box other) => new(Vector2.Min(min, other.min), Vector2.Max(max, other.max));

    public static Box Around(ReadOnlySpan<Vector3> points, in Matrix4x4 way)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in points)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        if (low.X > high.X)
            return none;
        var box = Bounds.Between(low, high).Moved(way);
        return new(new(box.min.X, box.min.Y), new(box.max.X, box.max.Y));
    }
}

/// <summary>
/// Rectangles in the order in which they were added, for the question whether another one overlaps any. Neighbours in the
/// order mostly lie together, so they are asked in blocks first.
/// </summary>
sealed class BoxPile
{
    const int BlockSize = 16;

    readonly List<Box> _boxes = [], _blocks = [];

    public void Clear()
    {
        _boxes.Clear();
        _blocks.Clear();
    }

    public void Add(in Box box)
    {
        if (_boxes.Count % BlockSize == 0)
            _blocks.Add(box);
        else
            _blocks[^1] = _blocks[^1].With(box);
        _boxes.Add(box);
    }

    public bool Overlaps(in Box box)
    {
        for (var block = _blocks.Count - 1; block >= 0; block--)
        {
            if (!_blocks[block].Overlaps(box))
                continue;
            for (var i = block * BlockSize; i < Math.Min(_boxes.Count, (block + 1) * BlockSize); i++)
                if (_boxes[i].Overlaps(box))
                    return true;
        }
        return false;
    }
}
