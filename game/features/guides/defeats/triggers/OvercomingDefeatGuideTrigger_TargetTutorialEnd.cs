namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He has heard these lessons.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetTutorialEnd : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Parameters.TrueForAll(OutGameTutorialManager.instance.IsOutGameCompleteTutorial);
}
