namespace Game.Replay.Events;

/// <summary>A mega punch shows an effect.</summary>
public sealed record NewReplayEventMegaPunchCreateEffect(
    float fireTime, bool isPlayer, string prefabName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void SetPreloadData(PreloadData data) => data.AddEffect(prefabName);
}

/// <summary>Its effects end.</summary>
public sealed record NewReplayEventMegaPunchDestroyEffect(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A buff begins.</summary>
public sealed record NewReplayEventBuffStart(
    float fireTime, bool isPlayer, int buffId, float duration, [Word] bool _isChargeBuff) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A buff ends.</summary>
public sealed record NewReplayEventBuffEnd(float fireTime, bool isPlayer, int buffId) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A sponsor helps.</summary>
public sealed record NewReplayEventSponsorBuffStart(
    float fireTime, bool isPlayer, BuffType buffType, string iconName) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>He has helped.</summary>
public sealed record NewReplayEventSponsorBuffEnd(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A mega punch has felled somebody.</summary>
public sealed record NewReplayEventOnMegapunchHitDown(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>Armour took a hit.</summary>
public sealed record NewReplayEventApplySuperArmorHit(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>The sponsor's effect.</summary>
public sealed record NewReplayEventShowSponsorEffect(
    float fireTime, bool isPlayer, bool isSelf, string effectName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void SetPreloadData(PreloadData data) => data.AddEffect(effectName);
}

/// <summary>The sponsor's effect is gone.</summary>
public sealed record NewReplayEventHideSponsorEffect(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A mega punch that is armour begins.</summary>
public sealed record NewReplayEventMegaPunchBuffStart(
    float fireTime, bool isPlayer, float superArmorTime, float shieldValue, [Later(repeatsLast: true)] float _shieldLeftValue) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>That armour is gone.</summary>
public sealed record NewReplayEventMegaPunchBuffEnd(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>What is left of its shield.</summary>
public sealed record NewReplayEventMegaPunchBuffUpdateSP(
    float fireTime, bool isPlayer, float shieldLeftValue, [Later] float shieldValue) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A buff charges.</summary>
public sealed record NewReplayEventBuffOnCharge(
    float fireTime, bool isPlayer, int _buffId, float _duration, int _gage) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A buff grows by a stack.</summary>
public sealed record NewReplayEventBuffAddStack(
    float fireTime, bool isPlayer, int _buffId, float _duration, int _stack) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>A buff lasts longer or shorter.</summary>
public sealed record NewReplayEventBuffDurationChanged(
    float fireTime, bool isPlayer, int _buffId, float _duration, [Word] bool _isCharge) : NewReplayBoxerEvent(fireTime, isPlayer);
