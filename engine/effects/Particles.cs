using System.Numerics;

namespace Engine;

/// <summary>
/// Many small pictures that come, fly and vanish: sparks, sweat, dust, confetti. They fly along the object's up axis. Two
/// numbers in a setting are the least and the most; each particle gets its own between them.
/// </summary>
[Named("particles")]
public sealed class Particles : Renderer
{
    const float LongestStep = 1 / 20f;

    Particle[] _all = [];
    int _count;
    float _time, _due;
    bool _isEmitting;
    readonly QuadSheet _sheet = new();

    /// <summary>Seconds in which new ones come.</summary>
    public float duration = 1;

    /// <summary>After the duration it begins anew.</summary>
    public bool loop;
    public Vector2 delay;

    /// <summary>How many come in a second, and at once at the beginning.</summary>
    public float rate;
    public int burst;

    /// <summary>Seconds of each particle.</summary>
    public Vector2 lifetime = Vector2.One;

    /// <summary>Units per second at first.</summary>
    public Vector2 speed = Vector2.One;

    /// <summary>Degrees by which they leave the up axis at most; 180: to all sides.</summary>
    public float spread = 30;

    /// <summary>They begin anywhere in a box of this size.</summary>
    public Vector3 area;

    /// <summary>Change of speed in a second: [0, -98, 0] is gravity on earth.</summary>
    public Vector3 pull;

    /// <summary>Share of the speed that the air takes in a second.</summary>
    public float drag;
    public Vector2 sizes = Vector2.One;

    /// <summary>Factor of the size over the life from 0 to 1.</summary>
    public KeyCurve growth = new(new CurveKey(0, 1));

    /// <summary>Degrees at first, and degrees per second.</summary>
    public Vector2 angle = new(0, 360), spin;
    public Color color = Color.white, lastColor = Color.white;

    /// <summary>Factor of the alpha over the life from 0 to 1.</summary>
    public KeyCurve fade = new(new(0, 1), new(0.5f, 1), new(1, 0));

    /// <summary>So many seconds of its way each picture is drawn out to a streak; 0: it stays as it is.</summary>
    public float stretch;

    /// <summary>Once they fly, they no longer follow the object.</summary>
    public bool inWorld = true;

    /// <summary>They shine: nothing behind them gets darker.</summary>
    public bool additive;

    /// <summary>A soft dot without one.</summary>
    public Texture? texture;
    public float simulationSpeed = 1;

    /// <summary>Plays by itself whenever it is shown.</summary>
    public bool playOnCreate = true;

    public float maxStartDelay => delay.Y;
    public float maxStartLifetime => lifetime.Y;

    /// <summary>New ones come, or old ones still fly.</summary>
    public bool isPlaying => _isEmitting || _count > 0;
    public int count => _count;

    public override Bounds bounds
    {
        get
        {
            if (_count == 0)
                return new(transform.position, default);
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (var i = 0; i < _count; i++)
                (low, high) = (Vector3.Min(low, _all[i].place), Vector3.Max(high, _all[i].place));
            var box = Bounds.Between(low - new Vector3(sizes.Y), high + new Vector3(sizes.Y));
            return inWorld ? box : box.Moved(transform.worldMatrix);
        }
    }

    public void Play()
    {
        if (_isEmitting)
            return;
        (_isEmitting, _due) = (true, 0);
        _time = -Between(delay);
        if (_time == 0)
            Emit(burst);
    }

    /// <summary>No new ones come; those that fly end their lives.</summary>
    public void Stop(bool children = false)
    {
        _isEmitting = false;
        if (children)
            foreach (var below in sceneObject.AllBelow<Particles>(hiddenToo: true))
                below.Stop();
    }

    /// <summary>Those that fly are gone.</summary>
    public void Clear() => _count = 0;

    /// <summary>Lets time pass, also while the game stands.</summary>
    public void Advance(float seconds, bool children)
    {
        for (var left = seconds * simulationSpeed; left > 0; left -= LongestStep)
            Step(Math.Min(left, LongestStep));
        if (children)
            foreach (var below in sceneObject.AllBelow<Particles>(hiddenToo: true))
                if (below != this)
                    below.Advance(seconds, false);
    }

    protected override void Enabled()
    {
        base.Enabled();
        castsShadow = false;
        GameLoop.Part<ParticleRunner>().all.Add(this);
        if (playOnCreate)
            Play();
    }

    protected override void Disabled()
    {
        base.Disabled();
        GameLoop.Part<ParticleRunner>().all.Remove(this);
        Stop();
        Clear();
    }

    protected override void Draw(DrawList list)
    {
        if (_count == 0 || list.isShadow)
            return;

        var (right, up) = (list.camera.transform.right, list.camera.transform.up);
        var scale = inWorld ? 1 : transform.worldScale.X;
        _sheet.Begin(_count);
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _all[i];
            var life = p.age / p.life;
            var half = p.size * growth.Evaluate(life) * scale / 2;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(p.angle));
            var (x, y) = ((right * cos + up * sin) * half, (up * cos - right * sin) * half);
            var place = inWorld ? p.place : transform.ToWorld(p.place);
            if (stretch > 0)
            {
                // Streaks lie along their way, as one sees it from here.
                var way = inWorld ? p.speed : transform.ToWorldVector(p.speed);
                way = right * Vector3.Dot(way, right) + up * Vector3.Dot(way, up);
                var pace = way.Length();
                if (pace > 1e-4f)
                {
                    y = way * (half / pace + stretch / 2);
                    x = Vector3.Normalize(Vector3.Cross(y, list.camera.transform.forward)) * half;
                }
            }
            var tint = Color.Lerp(color, lastColor, life);
            _sheet.Add(place - x - y, place - x + y, place + x + y, place + x - y, tint with { a = tint.a * fade.Evaluate(life) });
        }
        list.Add(_sheet.Close(), drawnMaterials.Count > 0 ? drawnMaterials[0] : EffectLook.Of(texture, additive), Matrix4x4.Identity, bounds.center);
    }

    void Step(float seconds)
    {
        if (_isEmitting)
            EmitFor(seconds);

        var attractor = sceneObject.Get<ParticleAttractor>();
        for (var i = _count - 1; i >= 0; i--)
        {
            ref var p = ref _all[i];
            p.age += seconds;
            if (p.age >= p.life)
            {
                p = _all[--_count];
                continue;
            }
            p.speed = (p.speed + pull * seconds) * Math.Max(0, 1 - drag * seconds);
            p.place += p.speed * seconds;
            p.angle += p.spin * seconds;
            if (attractor?.target.OrNull() is { } target)
                p.place = attractor.Pull(p.place, inWorld ? target.position : transform.ToLocal(target.position), p.age, p.life, seconds);
        }
    }

    void EmitFor(float seconds)
    {
        var before = _time;
        _time += seconds;
        if (_time < 0)
            return;
        if (before < 0)
            Emit(burst);
        _due += rate * Math.Min(seconds, _time);
        Emit((int)_due);
        _due -= (int)_due;
        if (_time < duration)
            return;
        if (!loop)
        {
            _isEmitting = false;
            return;
        }
        _time -= Math.Max(duration, 0.01f);
        Emit(burst);
    }

    void Emit(int number)
    {
        if (_count + number > _all.Length)
            Array.Resize(ref _all, Math.Max(16, (_count + number) * 2));
        for (var i = 0; i < number; i++)
        {
            var random = RandomSource.looks;
            var place = area * new Vector3(random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f));
            var way = Way() * Between(speed);
            var scale = inWorld ? transform.worldScale.X : 1;
            _all[_count++] = new()
            {
                place = inWorld ? transform.ToWorld(place) : place,
                speed = inWorld ? transform.ToWorldVector(way) : way,
                life = Math.Max(0.01f, Between(lifetime)),
                size = Between(sizes) * scale,
                angle = Between(angle),
                spin = Between(spin),
            };
        }
    }

    /// <summary>Evenly spread over the cap of a ball.</summary>
    Vector3 Way()
    {
        var height = RandomSource.looks.Range(MathF.Cos(float.DegreesToRadians(Math.Clamp(spread, 0, 180))), 1f);
        var (sin, cos) = MathF.SinCos(RandomSource.looks.Range(0, MathF.Tau));
        var width = MathF.Sqrt(Math.Max(0, 1 - height * height));
        return new(width * cos, height, width * sin);
    }

    static float Between(Vector2 range) => range.X == range.Y ? range.X : RandomSource.looks.Range(range.X, range.Y);

    struct Particle
    {
        public Vector3 place, speed;
        public float age, life, size, angle, spin;
    }
}

/// <summary>Lets the time of all particles pass.</summary>
sealed class ParticleRunner : FramePart
{
    public readonly List<Particles> all = [];

    public override FrameStep step => FrameStep.Particles;

    public override void Run()
    {
        if (Clock.delta <= 0)
            return;
        foreach (var particles in all)
            particles.Advance(Clock.delta, false);
    }
}
