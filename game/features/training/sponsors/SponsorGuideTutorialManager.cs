namespace Game.Features.Training.Sponsors;

/// <summary>How far the coach has come with the lesson about sponsors. He says the first of its stories before his gift.</summary>
public sealed class SponsorGuideTutorialManager : MonoSingleton<SponsorGuideTutorialManager>
{
    List<int> TutorialValueList = [];
    int Storytelling_Index;

    /// <summary>None when he has said all.</summary>
    public List<int> NextStory => [.. TutorialValueList.Skip(Storytelling_Index++).Take(1)];

    public void StartTutorial(List<int> stories) => (TutorialValueList, Storytelling_Index) = (stories, 1);

    public void FinishTutorial()
    {
        OnReset();
        OutGameTutorialManager.instance.PlayIndicator();
    }

    public override void OnReset() => (TutorialValueList, Storytelling_Index) = ([], 0);
}
