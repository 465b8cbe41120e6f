namespace Game.Features.Guides.Intro;

/// <summary>The card of a lesson: what to do, and how often it was done.</summary>
public sealed class MissionGuideItem : SceneComponent
{
    public SceneObject _complete = null!;
    public UILabel _title = null!, _test = null!;

    /// <summary>What to press.</summary>
    public SceneObject hint = null!, second = null!;

    public void SetText(string stringID) => _title.SetTextWithId(stringID);

    public void PointAtKeys()
    {
        foreach (var key in new[] { hint, second })
        {
            var pulse = Tweens.Scale(key.transform, new(1.35f), 0.3f);
            (pulse.loops, pulse.swing) = (-1, true);
        }
    }

    public void SetMission(int currentCount, int maxCount)
    {
        _complete.active = currentCount >= maxCount;
        _test.text = StringTable.Instance.Format("Tutorial_BasicOperationGuide_MissionStatus", currentCount, maxCount) ?? "";
    }
}
