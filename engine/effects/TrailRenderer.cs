using System.Numerics;

namespace Engine;

/// <summary>Draws a ribbon along the way that its object took.</summary>
[Named("trail")]
public sealed class TrailRenderer : Renderer
{
    /// <summary>In widths, so that a ribbon is as smooth on the small screen of the widgets as in the ring.</summary>
    const float ShortestPiece = 0.1f;

    readonly List<(Vector3 place, double time)> _way = [];
    readonly QuadSheet _sheet = new();

    /// <summary>Seconds until a piece of the ribbon vanishes.</summary>
    public float time = 0.5f;

    /// <summary>Width in units at the object and at the far end.</summary>
    public Vector2 width = new(1, 0);
    public Color color = Color.white, lastColor = Color.white with { a = 0 };
    public Texture? texture;
    public bool additive;

    /// <summary>Once the whole ribbon has vanished, the object goes too.</summary>
    public bool destroyWhenEmpty;

    public override Bounds bounds => Bounds.Around(_way.Select(p => p.place)) is var box && _way.Count == 0
        ? new(transform.position, default) : box with { size = box.size + new Vector3(width.X) };

    public void Clear() => _way.Clear();

    protected override void Enabled()
    {
        base.Enabled();
        castsShadow = false;
        Clear();
    }

    protected override void LateFrame()
    {
        var place = transform.position;
        if (_way.Count == 0 || Vector3.DistanceSquared(_way[^1].place, place) > ShortestPiece * ShortestPiece * width.X * width.X)
        {
            if (time > 0)
                _way.Add((place, Clock.exactTime));
        }

        var old = 0;
        while (old < _way.Count && Clock.exactTime - _way[old].time >= time)
            old++;
        if (old > 0)
            _way.RemoveRange(0, old);
        if (destroyWhenEmpty && _way.Count == 0)
            sceneObject.Destroy();
    }

    protected override void Draw(DrawList list)
    {
        if (_way.Count < 2 || list.isShadow)
            return;

        var eye = list.camera.transform.position;
        _sheet.Begin(_way.Count);
        Vector3 left = default, right = default;
        Color tint = default;
        var from = 0f;
        var runsOn = texture != null || drawnMaterials.Count > 0;
        for (var i = 0; i < _way.Count; i++)
        {
            // The newest piece begins at the object itself.
            var place = i == _way.Count - 1 ? transform.position : _way[i].place;
            var (before, after) = (_way[Math.Max(0, i - 1)].place, i < _way.Count - 2 ? _way[i + 1].place : transform.position);
            var side = Vector3.Cross(after - before, place - eye);
            side = side.LengthSquared() > 1e-10f ? Vector3.Normalize(side) : Vector3.UnitY;
            var age = Math.Clamp((float)(Clock.exactTime - _way[i].time) / time, 0, 1);
            var half = float.Lerp(width.X, width.Y, age) / 2;
            var (nextLeft, nextRight, nextTint) = (place - side * half, place + side * half, Color.Lerp(color, lastColor, age));
            var to = runsOn ? 1 - age : 0.5f;       // of the soft dot only the middle is a ribbon
            if (i > 0)
                _sheet.Add(left, right, nextLeft, nextRight, from, to, tint, nextTint);
            left = nextLeft;
            right = nextRight;
            tint = nextTint;
            from = to;
        }
        list.Add(_sheet.Close(), drawnMaterials.Count > 0 ? drawnMaterials[0] : EffectLook.Of(texture, additive), Matrix4x4.Identity, transform.position);
    }
}
