namespace Game.Features.Guides.Defeats.Triggers;

public sealed class OvercomingDefeatGuideTrigger_PlayerLevelRange : OvercomingDefeatGuideTrigger
{
    public override bool Check() => IsInRange(AccountDataManager.UserData?.Level ?? 0);
}
