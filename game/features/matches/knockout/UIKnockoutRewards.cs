namespace Game.Features.Matches.Knockout;

/// <summary>What the best run of a week brings, by its points; the player's own line is marked.</summary>
public sealed class UIKnockoutInfoSeasonRewardPopup : UIPopupActivity
{
    public const string NAME = "KnockoutInfoSeasonRewardPopup";

    public UIRecyclingScrollView scrollView = null!;

    public override void OnCreate(Intent it)
    {
        // Whoever comes from the ranking may not have seen his run yet.
        var run = KnockoutManager.instance;
        var own = KnockOutGameTable.Instance.GetReward(Math.Max(run.TodayMaxScore, run.myRankingInfo?.SCORE ?? 0));
        var sortedRewards = KnockOutGameTable.Instance.GetSortedRewards().Where(band => band.ScoreMax > 0).OrderByDescending(band => band.ScoreMax).ToList();
        scrollView.Initialization(sortedRewards.Count, (entry, index) => entry.GetComponent<UIKnockoutInfoSeasonRewardListItem>()?.Set(sortedRewards[index], sortedRewards[index] == own));
    }
}

public sealed class UIKnockoutInfoSeasonRewardListItem : SceneComponent
{
    public UILabel rewardRange = null!;
    public SceneObject toggleIsMyItem = null!;
    public UIArcadeRewardContainer rewards = null!;

    public void Set(KnockOutReward reward, bool isMyItem)
    {
        rewardRange.SetTextWithId("Popup_KnockoutReward_From", [$"{reward.ScoreMin:N0}"]);
        toggleIsMyItem.active = isMyItem;
        rewards.Set(reward.Rewards);
    }
}

/// <summary>How the last week ended, and what it brought.</summary>
public sealed class UIKnockoutPeriodRewardPopup : UIPopupActivity
{
    public const string NAME = "KnockoutPeriodRewardPopup";

    public UILabel score = null!, ranking = null!, highScore = null!, topRanking = null!;
    public UIArcadeRewardContainer rewards = null!;
    public SceneObject newRankingObject = null!, newPointObject = null!, byMail = null!;

    public override void OnCreate(Intent it)
    {
        if (KnockoutManager.instance.PERIOD_REWARD_INFO is not { } week)
            return;

        (score.text, highScore.text) = ($"{week.score:N0}", $"{week.highScore:N0}");
        (ranking.text, topRanking.text) = (StringTable.Instance.GetRankingString($"{week.ranking}"), StringTable.Instance.GetRankingString($"{week.topRanking}"));
        (newRankingObject.active, newPointObject.active) = (week.isRankingNew, week.isPointNew);
        rewards.Set(week.rewards);
        rewards.Play();
        byMail.active = week.rewards.Count == 0;
    }
}
