/*
 * Starts named effects when a timeline event fires and then lets them go. Spawn in the base class
 * does the work and reads its template, target and place through virtual properties. The mega
 * punch event overrides these to read from the node for the boxer's rarity, which its own Spawn
 * works out first. The flash event stands apart and hands its ranges to FlashEffectManager.
 */
namespace Game.Fight.Special.Events;

/// <summary>Plays a named effect on an object. It lives on when the event is over.</summary>
public class USSpawnEffectEvent : TimelineEvent, IPreloadable
{
    public enum eTargetType
    {
        AffectedObject = 0,
        SpecificObject = 1,
        World = 2,
    }

    /// <summary>
    /// Set from Spawn until Ended, Stopped or Undo; meanwhile a further Fire spawns nothing.
    /// </summary>
    EffectObject? instance;

    public eTargetType TargetType;
    public SceneObject? _spawnTarget;

    [Chief] public string templatePath = "";
    public bool _ApplyTransform;
    public Vector3 _SpawnPosition;
    public Quaternion _SpawnRotation = Quaternion.Identity;

    public virtual SceneObject? SpawnTemplate => templatePath.Length == 0 ? null : ResourceManager.LoadPrefab(templatePath);
    public virtual bool needTemplate => templatePath.Length == 0;
    public virtual string templateName => LastPart(templatePath);
    public virtual bool needSpawnTarget => spawnTarget == null;
    public virtual SceneObject? spawnTarget => TargetOf(TargetType, _spawnTarget);

    protected virtual bool applyTransform => _ApplyTransform;
    protected virtual Vector3 spawnPosition => _SpawnPosition;
    protected virtual Quaternion spawnRotation => _SpawnRotation;

    public override void Fire() => Spawn();

    /// <summary>
    /// Lets go of the effect without destroying it, and so allows the next spawn.
    /// </summary>
    public override void Ended() => instance = null;

    public override void Stopped() => instance = null;

    public override void Undo() => instance = null;

    public virtual void Compile(SceneComponent? owner, PreloadData? data) => data?.AddEffect(templateName);

    protected virtual void Spawn()
    {
        if (instance != null || needTemplate || spawnTarget is not { } target)
            return;
        // Asks by name first; only if that gives nothing is the prefab loaded and used as the
        // template.
        instance = EffectObject.Create(target, templateName);
        if (instance == null && SpawnTemplate is { } template)
            instance = EffectObject.Create(target, template.transform);
        if (instance == null)
            return;

        // These are local values, so the place is relative to the effect's parent. Without
        // applyTransform the effect stays where Create put it.
        if (applyTransform)
            (instance.transform.localPosition, instance.transform.localRotation) = (spawnPosition, spawnRotation);
        instance.Play();

        // An effect on a boxer who plays a mega punch ends with it.
        target.Get<Character>()?.megaPunchEffects.Add(instance);
    }

    protected SceneObject? TargetOf(eTargetType type, SceneObject? specific) => type switch
    {
        eTargetType.SpecificObject => specific,
        eTargetType.AffectedObject => affectedObject,
        _ => null,
    };

    /// <summary>
    /// "Effects/Hit/Spark" gives "Spark"; without a slash LastIndexOf returns -1, and the whole
    /// path is the name.
    /// </summary>
    protected static string LastPart(string path) => path[(path.LastIndexOf('/') + 1)..];
}

/// <summary>The effect of a mega punch, grander with its rarity.</summary>
public sealed class USSpawnMegaPumchEffectEvent : USSpawnEffectEvent
{
    /// <summary>By the number of their <see cref="Rarity"/>; common to legendary are used.</summary>
    public USSpawnMegaPumchEffectEventNode[] _nodes = [];

    Rarity _currentRarity = Rarity.Common;

    public override SceneObject? SpawnTemplate => node is { templatePath.Length: > 0 } n ? ResourceManager.LoadPrefab(n.templatePath) : null;
    public override bool needTemplate => node is not { templatePath.Length: > 0 };
    public override string templateName => LastPart(node?.templatePath ?? "");
    public override SceneObject? spawnTarget => node is { } n ? TargetOf(n.targetType, n.spawnTarget) : null;

    /// <summary>
    /// With these three no node is chosen, and nothing is spawned.
    /// </summary>
    public bool CheckReality() => _currentRarity is not (Rarity.Invalid or Rarity.Max or Rarity.OmegaFusion);

    protected override bool applyTransform => node?.applyTransform ?? false;
    protected override Vector3 spawnPosition => node?.spawnPosition ?? default;
    protected override Quaternion spawnRotation => node?.spawnRotation ?? Quaternion.Identity;

    protected override void Spawn()
    {
        // Must come before CheckReality and base.Spawn, since both depend on _currentRarity, the
        // second through node.
        _currentRarity = FindRarity();
        if (CheckReality())
            base.Spawn();
    }

    /// <summary>
    /// A number past the end of _nodes gives null, which makes needTemplate true, so the spawn does
    /// nothing.
    /// </summary>
    USSpawnMegaPumchEffectEventNode? node => CheckReality() ? _nodes.ElementAtOrDefault((int)_currentRarity) : null;

    Rarity FindRarity()
    {
        // The scene's name decides before the track does: "Punch_NPC" means the enemy, "Punch_PC"
        // the player, and any other name the boxer on the affected object.
        var name = timeline.sceneObject.name;

        // A scene for both corners stands for whoever its track shows.
        var boxer = name.Contains("_NPC", StringComparison.Ordinal) ? GameManager.enemy
            : name.Contains("_PC", StringComparison.Ordinal) ? GameManager.player
            : affectedObject?.Get<Character>();
        // A missing boxer, mega punch or table entry leads to Invalid, and Spawn then does
        // nothing.
        return boxer?.skillSystem?.megapunchSkill is { } skill ? AttackAttributeTable.GetMegaPunchAttribute(skill.Skill_ID)?._rarity ?? Rarity.Invalid : Rarity.Invalid;
    }
}

/// <summary>What a mega punch of one rarity shows.</summary>
public sealed class USSpawnMegaPumchEffectEventNode
{
    [Chief] public string templatePath = "";

    /// <summary>Labels for authors.</summary>
    public Rarity keyRarity = Rarity.Common;
    public float duration;
    public USSpawnEffectEvent.eTargetType targetType;
    public bool applyTransform;
    public SceneObject? spawnTarget;
    public Vector3 spawnPosition;
    public Quaternion spawnRotation = Quaternion.Identity;
}

/// <summary>Cameras flash in the audience.</summary>
public sealed class USSpawnFlashEffectEvent : TimelineEvent
{
    public int countMin = 3, countMax = 8;
    public float delayMin = 0.1f, delayMax = 0.3f;

    public override void Fire()
    {
        if (FlashEffectManager.available)
            FlashEffectManager.instance.Play(countMin, countMax, delayMin, delayMax);
    }
}
