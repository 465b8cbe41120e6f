namespace Game.Match.Hud;

/// <summary>The pale part of a gauge: it shows what a blow took, and runs after the new value.</summary>
public sealed class DamageTrail
{
    public const float Seconds = 0.5f;

    float _start, _now, _left;

    /// <summary>What the pale bar shows.</summary>
    public float shown { get; private set; }

    public void Reset(float value) => (_start, _now, _left, shown) = (value, value, 0, value);

    /// <summary>One step in which the gauge itself stands at <paramref name="value"/>.</summary>
    public float Follow(float value, float seconds)
    {
        if (value < _now)
            (_start, _left) = (_now, Seconds);
        _now = value;
        _left = Math.Max(0, _left - seconds);
        return shown = _now + _left / Seconds * (_start - _now);
    }
}
