namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He has so many gym points.</summary>
public sealed class OvercomingDefeatGuideTrigger_GympointTrainingPossible : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("HealthClub") && AccountDataManager.WealthData?.GymPoint >= Parameter;
}
