namespace Game.Features.Matches.Tag;

/// <summary>After a tag match. Whoever goes on takes the box; the way leads back to the team.</summary>
[Mode(GameType.TagMatchResultMode)]
public sealed class TagMatchResultMode : GameResultMode
{
    public override void Next() => TagMatchManager.instance.RequestGameRetry(false, rewards =>
    {
        if (rewards.Count > 0)
        {
            var toast = ToastCommonRewardIcon.Create(rewards);
            toast.SetTitle("FeedbackToast_TagMatchSweep_Complete");
            toast.SetText(StringTable.Instance.GetItem("FeedbackToast_RewardGetToMail"));
            toast.ShowCommonRewardIcon();
        }
        GoBack();
    });

    /// <summary>Without the box.</summary>
    public void GoBack() => base.Next();
}
