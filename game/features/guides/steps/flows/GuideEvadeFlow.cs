namespace Game.Features.Guides.Steps.Flows;

/// <summary>Dodging. The graph reads from which side the punch comes, and points to the other one.</summary>
public sealed class GuideEvadeFlow : ReviewFlow
{
    public void OnResetSide() => SetStringValue("SideType", $"{SideType.Invalid}");

    public void OnCurrentEvadeCount(int count) => lessons.ProgressMission(count, times);

    protected override void OnEnter()
    {
        OnResetSide();
        base.OnEnter();
        _ears.On<eInGameEvent.OnEvadeSuccess>(e =>
        {
            Calm();
            if (GameManager.IsPlayer(e.Boxer))
                Check(true);
        });
    }

    protected override void OnHit(AttackResult result)
    {
        if (!GameManager.IsPlayer(result.hitter))
            Check(false);
    }

    protected override void OnAnnounce(Character partner)
    {
        base.OnAnnounce(partner);
        SetStringValue("SideType", $"{partner.curAttack?.side}");
    }

    protected override void Calm()
    {
        base.Calm();
        OnResetSide();
    }
}
