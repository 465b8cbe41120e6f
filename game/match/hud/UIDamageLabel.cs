namespace Game.Match.Hud;

/// <summary>
/// A number that flies off a boxer who was hit. It tilts by chance. Of those that come at the same moment each stands higher than
/// the last; those of earlier blows make way.
/// </summary>
public sealed class UIDamageLabel : SceneComponent
{
    const float AtOnce = 0.02f, RisePerSecond = 4000;

    static readonly List<UIDamageLabel> _shown = [];
    static double _lastShowTimeLeft, _lastShowTimeRight;

    public string _PoolName = PoolExtension.PoolName.DamageEffect;
    public UILabel _damageLabbel = null!, descLabel = null!;
    public SceneObject rotationTarget = null!;

    /// <summary>Degrees to either side.</summary>
    public float rotationValue = 11;

    public void Set(int damage, string desc)
    {
        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnMegaPunchStart>(OnMegaPunchStart);
        _damageLabbel.text = $"{Math.Abs((long)damage)}";
        descLabel.sceneObject.active = desc.Length > 0;
        descLabel.text = desc;
        rotationTarget.transform.localAngles = new(0, 0, RandomSource.looks.Range(-rotationValue, rotationValue));
        KeepClear(ref transform.position.X < 0 ? ref _lastShowTimeLeft : ref _lastShowTimeRight);
    }

    void OnDespawned(SpawnPool pool)
    {
        _shown.Remove(this);
        InGameEventBusManager.Instance.RemoveEventSubscribe<eInGameEvent.OnMegaPunchStart>(OnMegaPunchStart);
    }

    void OnMegaPunchStart(eInGameEvent.OnMegaPunchStart e) => Despawn();

    void Despawn() => PoolExtension.instance.DespawnEffect(_PoolName, sceneObject);

    void KeepClear(ref double last)
    {
        var passed = Clock.realTime - last;
        if (passed is >= 0 and < AtOnce)
            transform.localPosition += new Vector3(0, (float)(RisePerSecond * passed), 0);
        else
        {
            last = Clock.realTime;
            foreach (var earlier in _shown.Where(label => label.transform.position.X < 0 == transform.position.X < 0).ToArray())
                earlier.Despawn();
        }
        _shown.Add(this);
    }
}
