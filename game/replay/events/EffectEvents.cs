namespace Game.Replay.Events;

/// <summary>A damage number appears over a boxer.</summary>
public sealed record NewReplayEventShowDamageLabel(
    float fireTime, bool isPlayer, int damage, AttackFlag flag, SkillAbilityType ability) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.roundPanel?.ShowDamageLabel(isPlayer, damage, flag, ability);
}

/// <summary>A call of the round: its number, fight, down, knock-out.</summary>
public sealed record NewReplayEventShowRoundEffect(float fireTime, string prefabName) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => UIPanelManager.instance.ShowRoundEffect(prefabName, RoundSystem.UIPanelName);

    public override bool NeedReplace(NewReplayEvent prev) => IsSameMoment(prev) && prev is NewReplayEventShowRoundEffect other && other.prefabName == prefabName;
}

/// <summary>An effect on a panel.</summary>
public sealed record NewReplayEventShowEffect(
    float fireTime, string prefabName, string panelName, string poolName) : NewReplayEvent(fireTime)
{
    /// <summary>Calls share a place, so a new one takes it from the last.</summary>
    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (Enum.TryParse(prefabName, out eEffectName call))
            UIPanelManager.instance.ShowEffect(call, panelName);
        else
            UIPanelManager.instance.ShowEffect(prefabName, panelName, poolName);
    }

    public override bool NeedReplace(NewReplayEvent prev) =>
        IsSameMoment(prev) && prev is NewReplayEventShowEffect other && other.prefabName == prefabName && other.panelName == panelName && other.poolName == poolName;
}

/// <summary>A lasting effect is there.</summary>
public sealed record NewReplayEventApplyStatusEffect(
    float fireTime, bool isPlayer, int id, string effectName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).statusSystem.ApplyEffect(id, effectName);

    public override void SetPreloadData(PreloadData data) => data.AddEffect(effectName);
}

/// <summary>A lasting effect plays or rests.</summary>
public sealed record NewReplayEventPlayStatusEffect(
    float fireTime, bool isPlayer, int id, bool play) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).statusSystem.PlayEffect(id, play);
}

/// <summary>A lasting effect is gone.</summary>
public sealed record NewReplayEventResetStatusEffect(float fireTime, bool isPlayer, int id) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).statusSystem.Reset(id);
}

/// <summary>An effect for the end of a status.</summary>
public sealed record NewReplayEventApplyStatusEndTimeEffect(
    float fireTime, bool isPlayer, int _id, string _effectName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).statusSystem.ApplyEndTimeEffect(_id, _effectName);
}

/// <summary>That effect plays or rests.</summary>
public sealed record NewReplayEventPlayStatusEndTimeEffect(
    float fireTime, bool isPlayer, int _id, bool _play) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).statusSystem.PlayEndTimeEffect(_id, _play);
}

/// <summary>An effect on a boxer.</summary>
public sealed record NewReplayEventPlayEffectOnCharacter(
    float fireTime, bool isPlayer, string effectName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => EffectObject.Create(BoxerOf(replayPlayer).sceneObject, effectName)?.Play();
}
