namespace Game.Features.Guides.Pointing;

/// <summary>What the coach says beside a button.</summary>
public sealed class TutorialTextGuideItem : SceneComponent
{
    public UILabel _title = null!;

    public void SetText(string stringID) => _title.SetTextWithId(stringID);
}
