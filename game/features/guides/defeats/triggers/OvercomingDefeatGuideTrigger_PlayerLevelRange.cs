namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His level.</summary>
public sealed class OvercomingDefeatGuideTrigger_PlayerLevelRange : OvercomingDefeatGuideTrigger
{
    public override bool Check() => IsInRange(AccountDataManager.UserData?.Level ?? 0);
}
