namespace Game.Features.Guides.Steps.Flows;

/// <summary>Holding the other. Blows alone would open it else, so here it is open all the time.</summary>
public sealed class ClinchTutorialFlow : ReviewFlow
{
    public void OnCurrentClinchCount(int count) => lessons.ShowProgress("Tutorial_Guide_016_MS_001", count, times);

    protected override void OnEnter()
    {
        base.OnEnter();
        _ears.On<eInGameEvent.OnClinchSuccess>(e =>
        {
            if (GameManager.IsPlayer(e.Boxer))
                Check(true);
        });
    }

    protected override void OnUpdate()
    {
        if (!isLearnt && GameManager.player is { isClinchEnabled: false } player)
            player.ClinchEnable();
    }
}
