/*
 * Places an effect in the world at Fire and takes it away at Ended, Stopped or Undo. Fire settles
 * _spawnPosition and _spawnRotation first; then Spawn gets an instance from a pool or by copying,
 * places it once and starts it. An instance with an EffectObject is run by that; otherwise the
 * particles below it are played directly. Descendants choose the place, offset and direction: one
 * from a node, the other from the hitter, whom SetTargets must have set before Fire.
 */
namespace Game.Fight.Special.Events;

/// <summary>Shows an effect at a place for as long as the event lasts.</summary>
public abstract class USSpawnParticleEventBase : TimelineEvent
{
    /// <summary>
    /// instance is set from Spawn to Despawn and guards both: no second spawn while one is shown,
    /// and no second despawn after it.
    /// </summary>
    SceneObject? preTemplate, instance;
    EffectObject? effect;
    Particles[] particles = [];

    public string _PoolName = "";
    public bool destroyOnEnd = true;

    [Chief] public string templatePath = "";

    [Runtime] protected Vector3 _spawnPosition { get; set; }
    [Runtime] protected Quaternion _spawnRotation { get; set; } = Quaternion.Identity;

    public virtual SceneObject? spawnTemplate => templatePath.Length == 0 ? null : preTemplate ?? ResourceManager.LoadPrefab(templatePath);
    public string poolName => _PoolName;

    protected virtual Transform? spawnTransform => null;

    /// <summary>To whom the parts of the effect fit themselves.</summary>
    protected virtual SceneObject? effectTarget => affectedObject;

    [Runtime] public virtual Vector3 offset { get => default; set { } }
    [Runtime] public virtual Quaternion direction { get => Quaternion.Identity; set { } }

    public override void Fire()
    {
        InitSpawnTransform();
        Spawn();
    }

    public override void Ended() => Despawn();

    public override void Stopped() => Despawn();

    public override void Undo() => Despawn();

    public void PlayParticle()
    {
        foreach (var part in particles)
            part.Play();
    }

    public void StopParticle()
    {
        foreach (var part in particles)
        {
            part.Clear();
            part.Stop();
        }
    }

    /// <summary>
    /// Without a node the world's origin is used, so the offset is then a place in the world.
    /// </summary>
    protected virtual void InitSpawnTransform() =>
        (_spawnPosition, _spawnRotation) = spawnTransform is { } node ? (node.position, node.rotation) : (Vector3.Zero, Quaternion.Identity);

    protected virtual void UpdateTransform()
    {
        if (instance == null)
            return;
        // The offset turns with the spawn rotation: with a quarter turn about Y, an offset of (0,
        // 0, 1) from (2, 0, 0) gives (3, 0, 0).
        instance.transform.position = _spawnPosition + Vector3.Transform(offset, _spawnRotation);
        instance.transform.rotation = _spawnRotation * direction;
    }

    protected void Spawn()
    {
        if (instance != null || spawnTemplate is not { } template)
            return;
        if (PoolExtension.IsPoolExists(_PoolName))
        {
            // The template is registered before Spawn asks for it by name.
            PoolExtension.CreatePool(_PoolName).AddTemplate(template.transform);
            instance = PoolExtension.Spawn(_PoolName, template.name);
        }
        else
            instance = template.Copy();
        if (instance == null)
            return;

        // Placed before it starts, so that it doesn't begin to play somewhere else.
        UpdateTransform();
        effect = instance.Get<EffectObject>();
        if (effect != null)
        {
            if (effectTarget is { } target)
                effect.Init(target);
            effect.Play();
            return;
        }
        particles = [.. instance.AllBelow<Particles>(hiddenToo: true)];
        PlayParticle();
    }

    void Despawn()
    {
        if (instance == null)
            return;
        // An EffectObject in use is destroyed whatever destroyOnEnd says. Otherwise a pooled
        // instance goes back to its pool and a copied one is destroyed; without destroyOnEnd it
        // stays in the scene with its particles stopped, and is only forgotten here.
        if (EffectObject.IsUsing(effect))
            effect!.Destroy();
        else
        {
            StopParticle();
            if (destroyOnEnd && PoolExtension.IsInstanced(_PoolName, instance))
                PoolExtension.instance.DespawnEffect(_PoolName, instance);
            else if (destroyOnEnd)
                instance.Destroy();
        }
        (instance, effect, particles) = (null, null, []);
    }
}

/// <summary>An effect at the track's object, at a node, or in the world.</summary>
public sealed class USSpawnParticleEvent : USSpawnParticleEventBase
{
    public enum eTargetType
    {
        AffectedObject = 0,
        TargetObject = 1,
        World = 2,
    }

    public eTargetType _targetType;
    public Transform? _spawnTransform;
    public Vector3 _offset;
    public Quaternion _direction = Quaternion.Identity;

    [Runtime] public override Vector3 offset { get => _offset; set => _offset = value; }
    [Runtime] public override Quaternion direction { get => _direction; set => _direction = value; }

    protected override Transform? spawnTransform => _targetType switch
    {
        eTargetType.TargetObject => _spawnTransform,
        eTargetType.AffectedObject => affectedObject?.transform,
        _ => null,
    };
}

/// <summary>The spark where a punch lands.</summary>
public sealed class USSpawnHitEffectEvent : USSpawnParticleEventBase
{
    /// <summary>Left, right and back.</summary>
    const int sidecount = 3;

    Character? _hitter, _target;

    public bool _flip;
    public Vector3[] _offset = new Vector3[sidecount];
    public Quaternion[] _direction = [Quaternion.Identity, Quaternion.Identity, Quaternion.Identity];

    public bool flip => _flip;
    public Character? hitter => _hitter;
    public Character? target => _target;

    /// <summary>
    /// Side number 1 gives slot 0 and 3 gives slot 2; smaller numbers are held at 0.
    /// </summary>
    public int index => Math.Max(0, (int)(_hitter?.curSide ?? SideType.Invalid) - 1);

    /// <summary>
    /// Past the end of the array the offset is zero. The setter does nothing, since the values come
    /// from the array by side.
    /// </summary>
    [Runtime] public override Vector3 offset { get => _offset.ElementAtOrDefault(index); set { } }
    [Runtime] public override Quaternion direction { get => index < _direction.Length ? _direction[index] : Quaternion.Identity; set { } }

    public void SetTargets(Character? hitter, Character? target) => (_hitter, _target) = (hitter, target);

    /// <summary>The sweat flies away from the fist.</summary>
    protected override SceneObject? effectTarget => _hitter?.sceneObject;

    public Vector3 GetHitPosition() => _hitter?.GetHitPosition() ?? default;

    public override void Fire()
    {
        // The target only has to be there; place and rotation come from the hitter, in place of
        // InitSpawnTransform.
        if (_hitter == null || _target == null)
            return;
        (_spawnPosition, _spawnRotation) = (GetHitPosition(), _hitter.transform.rotation);
        Spawn();
    }
}
