namespace Game.Features.Training.Coach;

/// <summary>Before the player pays for a lesson: a film would pay it, too.</summary>
public sealed class UIAdSkillTrainingPopup : UIPopupActivity
{
    public static readonly IntentKey<OnClickAction> ON_SKIP = new(), ON_REWARD = new();

    OnClickAction? onSkip, onReward;

    /// <summary>Says how long the lesson takes.</summary>
    public UILabelHelper labelDesc = null!;

    public static Intent CreateIntent(OnClickAction skip, OnClickAction reward) => new() { { ON_SKIP, skip }, { ON_REWARD, reward } };

    public override void OnCreate(Intent it)
    {
        (onSkip, onReward) = (it.Get(ON_SKIP), it.Get(ON_REWARD));
        if (TrainingManager.instance.GetTrainingItem() is { } lesson)
            labelDesc.DoRefresh([TimeSpan.FromSeconds(lesson.UseTime).ToString(3)]);
    }

    public void OnAdSkip() => Go(onSkip);

    public void OnAdReward() => Go(onReward);

    void Go(OnClickAction? way)
    {
        UIPopupManager.instance.ClosePopup(GetType());
        way?.Invoke();
    }
}
