namespace Game.Features.Matches.Knockout;

/// <summary>What the best run of a week brings, by its points; the player's own line is marked.</summary>
public sealed class UIKnockoutInfoSeasonRewardPopup : UIPopupActivity
{
    public const string NAME = "KnockoutInfoSeasonRewardPopup";

    public UIRecyclingScrollView scrollView = null!;

    public override void OnCreate(Intent it)
    {
        var own = KnockOutGameTable.Instance.GetReward(KnockoutManager.instance.TodayMaxScore);
        var sortedRewards = KnockOutGameTable.Instance.GetSortedRewards().Where(band => band.ScoreMax > 0).OrderByDescending(band => band.ScoreMax).ToList();
        scrollView.Initialization(sortedRewards.Count, (entry, index) => entry.GetComponent<UIKnockoutInfoSeasonRewardListItem>()?.Set(sortedRewards[index], sortedRewards[index] == own));
    }

    public override void OnClose()
    {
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
        byMail.active = week.rewards.Count == 0;
    }

    public override void OnClose()
    {
    }
}

/// <summary>The best runs of the week, with the player's own place below.</summary>
public sealed class UIKnockoutRankingPopup : UIPopupActivity
{
    public const string NAME = "KnockoutRankingPopup";

    /// <summary>Whose profile the player looked at: there he finds the list again.</summary>
    static readonly IntentKey<long> Seen = new();

    public UIRecyclingScrollView _scrollView = null!;
    public UIKnockoutRankRow _own = null!;
    public UILabel _nobody = null!;

    static KnockoutManager Run => KnockoutManager.instance;

    public override void OnCreate(Intent it) => Run.UpdateRanking(() =>
    {
        if (isGone)
            return;

        var list = Run.CurrentTopRankingList;
        _nobody.sceneObject.active = list.Count == 0;
        if (KnockoutManager.IsKnocOutCheckOutTime)
            _nobody.SetTextWithId("Popup_KnockoutRanking_Settling", [KnockoutManager.KnockOutCheckOutEndTime.ToLocalTime()]);
        _scrollView.Initialization(list.Count, (entry, index) => entry.GetComponent<UIKnockoutRankRow>()!.Set(list[index], member => intentData.Add(Seen, member)));
        if (it.Get(Seen) is > 0 and var seen)
            _scrollView.MoveTo(Math.Max(0, list.FindIndex(row => row.MEMBER_IDX == seen) - 2));
        if (AccountDataManager.UserData is { } player)
            _own.Set(new()
            {
                TODAY_RANK = Run.myRankingInfo?.TODAY_RANK ?? 0, SCORE = Run.myRankingInfo?.SCORE ?? 0, MEMBER_IDX = player.MemberIDX, NAME = player.Name,
                NATION_ID = player.Country, NICK_ID = player.ProfileNickNameIDX,
            });
    });

    public override void OnClose()
    {
    }
}

public sealed class UIKnockoutRankRow : SceneComponent
{
    long _member;
    Action<long>? _onLeave;

    public UILabel rank = null!, score = null!;

    /// <summary>Behind the number of the first three.</summary>
    public UISprite medal = null!;
    public Color[] medals = [];
    public UILabelGradient userName = null!;
    public UISprite flag = null!;
    public SceneObject mine = null!;

    /// <param name="onLeave">Before the player goes to somebody's profile.</param>
    public void Set(KnockOutRankingInfo row, Action<long>? onLeave = null)
    {
        (_member, _onLeave) = (row.MEMBER_IDX, onLeave);
        medal.SetMedal(medals, row.TODAY_RANK);
        rank.text = row.TODAY_RANK > 0 ? $"{row.TODAY_RANK:N0}" : "-";
        score.text = row.SCORE > 0 ? $"{row.SCORE:N0}" : "-";
        userName.text = row.NAME;
        userName.ApplyNickNameStyle(row.NICK_ID);
        flag.SetFlagImage(row.NATION_ID);
        mine.active = _member == GameService.memberIdx;
    }

    /// <summary>The list comes back with the player.</summary>
    public void OnShowProfile()
    {
        _onLeave?.Invoke(_member);
        UIPanelManager.ShowKnockoutRankerPanel(_member);
    }
}
