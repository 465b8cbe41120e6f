namespace Game.Features.Guides.Intro;

/// <summary>The card of a lesson: what to do, and how often it was done.</summary>
public sealed class MissionGuideItem : SceneComponent
{
    public SceneObject _complete = null!;
    public UILabel _title = null!, _test = null!;

    public void SetText(string stringID) => _title.SetTextWithId(stringID);

    public void SetMission(int currentCount, int maxCount)
    {
        _complete.active = currentCount >= maxCount;
        _test.text = StringTable.Instance.Format("Tutorial_BasicOperationGuide_MissionStatus", currentCount, maxCount) ?? "";
    }
}
