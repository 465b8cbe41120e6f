namespace Game.Features.Guides.Steps.Flows;

/// <summary>The mega punch. One is enough, although the partner recovers all the time, and rage comes back until it lands.</summary>
public sealed class MegaPunchReviewFlow : ReviewFlow
{
    public void OnCurrentMegaPunchCount(int count) => lessons.ProgressMission(count, times);

    protected override void OnEnter()
    {
        base.OnEnter();
        _ears.On<eInGameEvent.OnRageEnd>(_ => StartRoutine(Enrage()));
        _ears.On<eInGameEvent.OnDown>(_ =>
        {
            if (GameManager.IsPlayer(GameManager.GetOpponent(GameManager.downPlayer)))
                Check(true);
        });
        StartRoutine(Enrage());
    }

    protected override void OnUpdate()
    {
        if (!isLearnt && GameManager.enemy is { curDP: > 1 } partner)
            partner.curDP = 1;
    }

    /// <summary>Other punches are welcome.</summary>
    protected override void OnHit(AttackResult result)
    {
    }

    IEnumerator Enrage()
    {
        while (GameManager.player is not { isDown: false, IsPlayingMegaPunch: false })
            yield return null;
        if (isLearnt)
            yield break;

        GameManager.player.ProcForceGauge(1);
        BoxerHud.Tell(hud => hud.SetMegaPunchButton());
    }
}
