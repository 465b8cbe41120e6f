namespace Game.Fight.Boxer;

/// <summary>Shakes what one sees of a boxer, and puts it back.</summary>
public sealed class BoxerShake : SceneComponent
{
    Vector3 _range, _shift;
    float _length, _passed;
    bool _realtime;

    public static void On(Transform model, Vector3 range, float seconds, bool realtime)
    {
        var shake = model.sceneObject.GetOrAddComponent<BoxerShake>();
        shake._range = range;
        shake._length = seconds;
        shake._passed = 0;
        shake._realtime = realtime;
        shake.enabled = true;
    }

    protected override void LateFrame()
    {
        _passed += _realtime ? Clock.realDelta : Clock.delta;
        var left = Math.Max(0, 1 - (_passed / _length));
        var random = RandomSource.looks;
        var shift = new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f)) * _range * left;
        transform.localPosition += shift - _shift;
        _shift = shift;
        if (left <= 0)
            enabled = false;
    }
}
