namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He could join a clan.</summary>
public sealed class OvercomingDefeatGuideTrigger_ClanJoinNow : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("Clan") && AccountDataManager.UserData is { ClanIDX: 0 };
}
