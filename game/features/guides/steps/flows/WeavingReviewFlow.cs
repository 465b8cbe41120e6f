namespace Game.Features.Guides.Steps.Flows;

/// <summary>Punches out of a dodge: whoever has just missed stands open.</summary>
public sealed class WeavingReviewFlow : ReviewFlow
{
    /// <summary>Seconds after a dodge in which a punch still comes out of it.</summary>
    const float Opening = 1.5f;

    float _dodged;

    public void OnCurrentWeavingAttackCount(int count) => lessons.ShowProgress("Tutorial_Guide_011_MS_001", count, times);

    protected override void OnEnter()
    {
        _dodged = float.MinValue;
        base.OnEnter();
        _ears.On<eInGameEvent.OnEvadeSuccess>(e => _dodged = GameManager.IsPlayer(e.Boxer) ? Clock.time : _dodged);
    }

    protected override bool IsDeed(AttackAttribute punch) => Clock.time - _dodged < Opening;
}
