namespace Game.Fight.Special.Attacks;

/// <summary>What most code needs to know of an attack.</summary>
public interface IAttackAttribute
{
    string ID { get; }
    AttackType type { get; }
    SideType side { get; }
    string animName { get; }
}

/// <summary>
/// One attack of one hand: its clips, times and damage. Both boxers share the rows; <see cref="IsSkillAttack"/> and
/// <see cref="skillData"/> hold what the latest start wrote, so a boxer resolves his punch from a <see cref="Copy"/>.
/// </summary>
public sealed class AttackAttribute : IAttackAttribute
{
    [Chief] public string _ID = "";
    public AttackType _Type;
    public SideType _Side;
    public string _animName = "", _hitAnimName = "", _downAnimName = "";
    public float _AnimSpeedScale = 1, _EvasionSpeedScale = 1;
    public float _DamageHp, _DamageDp;

    /// <summary>Seconds from the start at speed 1; the largest number is never.</summary>
    public float _Duration, _HitBeginTime = float.MaxValue, _HitEndTime = float.MaxValue;

    /// <summary>Where and how fast a boxer moves who evades this attack.</summary>
    public float _EvadeMoveDir, _EvadeMoveSpeed;
    public bool _canNotAvoid;

    /// <summary>No guard holds it.</summary>
    public bool _breaksGuard;

    /// <summary>A hit hurts him who throws it, but doesn't stop it.</summary>
    public bool _isUnstoppable;
    public string[] _SkillEffectNames = [];

    /// <summary>Cut-scenes, by whose boxer hits.</summary>
    public AttackSequeceData? sequencePC = new(), sequenceNPC = new();

    /// <summary>Where the punch lands, seen from the attacker.</summary>
    public Vector3 _HitPosition;

    [Runtime] public bool IsSkillAttack;
    [Runtime] public SkillItemData? skillData;

    public string ID => _ID;
    public AttackType type => _Type;
    public SideType side => _Side;
    public string animName => _animName;
    public string hitAnimName { get => _hitAnimName; set => _hitAnimName = value; }
    public string downAnimName { get => _downAnimName; set => _downAnimName = value; }
    public float animSpeedScale => _AnimSpeedScale;
    public float damageHP => _DamageHp;
    public float damageDP => _DamageDp;
    public float duration => _Duration;
    public float hitBeginTime => _HitBeginTime;
    public float hitDelayDuration => _HitEndTime - _HitBeginTime;
    public float evadeMoveDir => _EvadeMoveDir;
    public float evadeMoveSpeed => _EvadeMoveSpeed;
    public bool CanNotAvoid { get => _canNotAvoid; set => _canNotAvoid = value; }
    public Vector3 hitPosition => _HitPosition;

    public AttackAttribute Copy() => (AttackAttribute)MemberwiseClone();

    public AttackSequeceData? GetSequenceData(bool pc) => pc ? sequencePC : sequenceNPC;

    /// <summary>The cut-scene for that outcome, if it has one.</summary>
    public string? GetSequenceName(in AttackResult result) => GetSequenceData(GameManager.IsPlayer(result.hitter))?.GetSequenceName(result);

    /// <param name="self">Whether the boxer being prepared throws this attack; else he takes it.</param>
    public void Compile(bool self, bool pc, PreloadData data)
    {
        if (self)
            data.AddAnimation(_animName);
        else
        {
            data.AddAnimation(_hitAnimName);
            data.AddAnimation(_downAnimName);
        }
        foreach (var effect in _SkillEffectNames)
            data.AddEffect(effect);
        GetSequenceData(pc)?.Compile(data);
    }

    public override string ToString() => _ID;
}

/// <summary>Names of the cut-scenes that an attack may play, by its outcome.</summary>
public sealed class AttackSequeceData
{
    public string[]? hit, counter, critical, down;

    public string? GetSequenceName(in AttackResult result)
    {
        var names = result.isDown ? down
            : !result.isHitOrMegaPunch && !result.isDamaged ? null
            : result.isCounterHit ? counter
            : result.isCritical ? critical
            : hit;
        return names is not { Length: > 0 } ? null : names.Length == 1 ? names[0] : names[RandomSource.looks.Range(0, names.Length)];
    }

    public void Compile(PreloadData data)
    {
        foreach (var names in new[] { hit, counter, critical, down })
            foreach (var name in names ?? [])
                data.AddSequence(name);
    }
}

/// <summary>The try to clinch. Its times hold whatever the boxer's speed is.</summary>
public sealed class ClinchAttribute : IAttackAttribute
{
    public string _ID = "Clinch", _AnimName = "";
    public float _Duration, _HitBeginTime = float.MaxValue, _HitEndTime = float.MaxValue;

    public string ID => _ID;
    public AttackType type => AttackType.Invalid;
    public SideType side => SideType.Invalid;
    public string animName => _AnimName;
    public float duration => _Duration;
    public float hitBeginTime => _HitBeginTime;
    public float hitEndTime => _HitEndTime;
}
