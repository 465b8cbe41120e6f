namespace Game.Replay.Playback;

/// <summary>He sways: an icon on the panel, as long as the record tells.</summary>
public sealed class NewReplayGroggyStateWarning : BuffObject
{
    float _groggyTime = 1, _activeTime = 1;

    public NewReplayGroggyStateWarning(Character boxer) =>
        (target, buffItemData) = (boxer, new() { IconName = "BX_Buff_ico_000", BuffType = BuffType.Debuff });

    public override float Duration => _groggyTime;

    public override float RemainTimeNorm => _groggyTime == 0 ? 1 : Math.Clamp(1 - (_activeTime / _groggyTime), 0, 1);

    public void UpdateGroggyState(float groggyTime, float stateActiveTime) => (_groggyTime, _activeTime) = (groggyTime, stateActiveTime);

    public void Update(float seconds) => _activeTime = Math.Max(0, _activeTime - seconds);
}

/// <summary>Stars over whoever is stunned. There is one set for both.</summary>
public sealed class NewReplayGroggyStateDangerous
{
    const string Clip = "Groggy";

    SceneObject? _effect;

    public void ShowEffect(Character target)
    {
        if (_effect != null)
            return;

        SequenceManager.SlowDown();
        _effect = BoxerEffects.Spawn("BX_Ef_Groggy1", target.transform, PoolExtension.PoolName.GroggyEffect);
        _effect?.Get<GroggyEffect>()?.UpdateTarget(target);
    }

    public void HideEffect()
    {
        BoxerEffects.Despawn(_effect);
        _effect = null;
    }

    /// <summary>Who fights it staggers faster.</summary>
    public void RefreshAnimSpeed(Character target, float animSpeed)
    {
        target.SetAnimSpeed(Clip, animSpeed);
        foreach (var state in _effect?.Get<ClipPlayer>() ?? Enumerable.Empty<ClipState>())
            state.speed = animSpeed;
    }
}
