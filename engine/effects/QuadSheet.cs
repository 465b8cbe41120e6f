/*
 * Gathers the corners of quads in three parallel arrays and hands them to a single Geometry. Begin
 * comes first and must be told at least as many quads as will follow, because Add does not look
 * for room. Close passes on only the filled part. The geometry is reused, so the next Close
 * refills the one returned before.
 */
using System.Numerics;

namespace Engine;

/// <summary>Collects the quads of an effect and keeps its lists for the next frame.</summary>
sealed class QuadSheet
{
    static readonly Vector2[] _corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    readonly Geometry _geometry = new();
    Vector3[] _points = [];
    Vector2[] _places = [];
    Color[] _colors = [];
    int _count;

    public void Begin(int quads)
    {
        _count = 0;
        if (_points.Length >= quads * 4)
            return;
        // Four corners a quad are needed, and half as many again are kept spare: 10 quads make
        // room for 60 corners, enough for 15. Nothing is copied over, as the count is already 0.
        var room = quads * 6;
        (_points, _places, _colors) = (new Vector3[room], new Vector2[room], new Color[room]);
    }

    /// <summary>One colour, and the whole picture.</summary>
    public void Add(Vector3 bottomLeft, Vector3 topLeft, Vector3 topRight, Vector3 bottomRight, Color color)
    {
        for (var i = 0; i < 4; i++)
            (_places[_count + i], _colors[_count + i]) = (_corners[i], color);
        _points[_count] = bottomLeft;
        _points[_count + 1] = topLeft;
        _points[_count + 2] = topRight;
        _points[_count + 3] = bottomRight;
        _count += 4;
    }

    /// <summary>A piece of a ribbon: its picture runs on from one piece to the next.</summary>
    public void Add(Vector3 left, Vector3 right, Vector3 nextLeft, Vector3 nextRight, float from, float to, Color color, Color nextColor)
    {
        // Corners go round the piece in the same order as in _corners; the picture's first
        // coordinate runs across the ribbon, its second along it.
        _points[_count] = left;
        _points[_count + 1] = nextLeft;
        _points[_count + 2] = nextRight;
        _points[_count + 3] = right;
        _places[_count] = new(0, from);
        _places[_count + 1] = new(0, to);
        _places[_count + 2] = new(1, to);
        _places[_count + 3] = new(1, from);
        _colors[_count] = color;
        _colors[_count + 1] = nextColor;
        _colors[_count + 2] = nextColor;
        _colors[_count + 3] = color;
        _count += 4;
    }

    public Geometry Close()
    {
        _geometry.SetQuads(_points.AsSpan(0, _count), _places.AsSpan(0, _count), _colors.AsSpan(0, _count));
        return _geometry;
    }
}
