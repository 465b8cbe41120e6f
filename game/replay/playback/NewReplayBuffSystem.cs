namespace Game.Replay.Playback;

/// <summary>Icons of buffs beside a boxer. They run down by themselves, but only an event takes them off.</summary>
public sealed class NewReplayBuffSystem(Character boxer)
{
    readonly Dictionary<int, NewReplayBaseBuff> _buffs = [], _charges = [];
    NewReplaySponsorBuff? _sponsor;

    /// <returns>None for a buff that shows already, or that nobody knows.</returns>
    public BuffObject? CreateBuff(int buffId, float duration, bool isChargeBuff)
    {
        var list = isChargeBuff ? _charges : _buffs;
        if (list.ContainsKey(buffId) || SkillTable.Instance.GetBuffItemData(buffId) is not { } row)
            return null;

        var buff = new NewReplayBaseBuff(boxer, row, duration);
        if (isChargeBuff)
            buff.ShowCharge(0);
        return list[buffId] = buff;
    }

    public NewReplayBaseBuff? GetChargeBuff(int id) => _charges.GetValueOrDefault(id);

    public NewReplayBaseBuff? FindBuff(int id) => _buffs.GetValueOrDefault(id) ?? GetChargeBuff(id);

    public BuffObject? PopBuff(int id) => _buffs.Remove(id, out var buff) || _charges.Remove(id, out buff) ? buff : null;

    public BuffObject AddSponsorBuff(BuffType type, string iconName) => _sponsor ??= new(boxer, type, iconName);

    public BuffObject? PopSponsorBuff()
    {
        HideSponsorEffect();
        var last = _sponsor;
        _sponsor = null;
        return last;
    }

    public void ShowSponsorEffect(bool isSelf, string effectName) => _sponsor?.ShowEffect(isSelf, effectName);

    public void HideSponsorEffect() => _sponsor?.HideEffect();

    public void Update(float seconds)
    {
        foreach (var buff in _buffs.Values)
            buff.RunningTime += seconds;
        foreach (var buff in _charges.Values)
            buff.RunningTime += seconds;
    }
}

public sealed class NewReplayBaseBuff : BuffObject
{
    float _runningTime;
    (int, bool)? _number;

    public NewReplayBaseBuff(Character boxer, BuffItemData row, float duration)
    {
        (target, buffItemData, Duration) = (boxer, row, duration);
        IsStackCountBuff = row.SubAbilityIdList.Exists(id => SkillTable.Instance.GetSkillAbilityItemData(id, 0)?.AbilityType == SkillAbilityType.BUFFSUB_STACKCOUNT);
    }

    public float RunningTime { get => _runningTime; set => _runningTime = Math.Clamp(value, 0, Math.Max(0, Duration)); }

    public override float RemainTime => Duration - _runningTime;

    /// <summary>What has no time of its own shows none.</summary>
    public override float RemainTimeNorm => Duration > 0 ? Math.Clamp(_runningTime / Duration, 0, 1) : 1;

    /// <summary>It may lie on him several times, and says so from the first on.</summary>
    public override bool IsStackCountBuff { get; }

    /// <summary>As the match has told it. Older records have only the stacks.</summary>
    public override (int number, bool isPercent)? Number => _number ?? base.Number;

    public void ShowNumber(int number, bool isPercent) => _number = (number, isPercent);

    /// <summary>Grey, and brighter with the charge.</summary>
    public void ShowCharge(int percent) => (ChargeGage, isInvertFill, iconEffectType) = (percent, true, Fight.Skills.UIShaderEffectType.Grayscale);
}

/// <summary>The help of a sponsor has no end that one could foresee.</summary>
public sealed class NewReplaySponsorBuff : BuffObject
{
    SceneObject? _effect;

    public NewReplaySponsorBuff(Character boxer, BuffType type, string iconName) => (target, buffItemData) = (boxer, new() { BuffType = type, IconName = iconName });

    public override float RemainTimeNorm => 0.0001f;

    public void ShowEffect(bool isSelf, string effectName)
    {
        if (_effect == null && (isSelf ? target : target!.opponent) is { } shown)
            _effect = BoxerEffects.Spawn(effectName, shown.transform);
    }

    public void HideEffect()
    {
        BoxerEffects.Despawn(_effect);
        _effect = null;
    }
}
