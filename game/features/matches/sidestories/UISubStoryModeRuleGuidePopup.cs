namespace Game.Features.Matches.Sidestories;

/// <summary>Says who may box in the fights of a side story.</summary>
public sealed class UISubStoryModeRuleGuidePopup : UIPopupActivity
{
    public const string NAME = "SubStoryModeRuleGuidePopup";

    public override void OnCreate(Intent it) => SetOnCancel(it);
}
