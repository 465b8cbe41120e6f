namespace Game.Features.Training;

/// <summary>The ways at the left of each training screen. Sparring takes two boxers of one's own.</summary>
public sealed class UITrainingWays : SceneComponent
{
    public UICustomButton sparringBtn = null!;

    protected override void Enabled() => SparringUnlockCheck();

    void SparringUnlockCheck()
    {
        sparringBtn.isEnabled = AccountDataManager.UserData is { CharacterDataDict.Count: > 1 };
        sparringBtn.SetDisableToastStringID("FeedbackToast_SparringTakesTwo");
    }
}
