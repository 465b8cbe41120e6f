namespace Game.Features.Leagues.Seasons;

/// <summary>How the last week of the league ended: the group, the player's place in it, and what it brought.</summary>
public sealed class UILeagueClosedPopup : UIPopupActivity
{
    public static readonly IntentKey<DivisionRanking> DIVISION_RANKING = new();
    public static readonly IntentKey<List<RewardItem>> DIVISION_REWARD = new();

    DivisionRanking? prevRanking;

    public UIRecyclingScrollView scrollView = null!;
    public UILeagueAwards awards = null!;

    /// <summary>Their texts have a place for the number.</summary>
    public UILabelHelper gradeLabel = null!, rankLabel = null!;
    public UIArcadeRewardContainer rewards = null!;

    /// <summary>In some weeks star points fall back, and nobody should wonder where they went.</summary>
    public SceneObject resetNote = null!;

    public override void OnCreate(Intent it)
    {
        prevRanking = it.Get(DIVISION_RANKING);
        if (prevRanking is not { } ranking)
            return;

        scrollView.Initialization(ranking.Count, (item, index) =>
        {
            if (ranking[index] is { } row)
                item.GetComponent<UILeagueClosePopupListItem>()?.InitListItem(DivisionLeagueManager.TranslateRankingProfile(row.Tierrank, row));
        });
        gradeLabel.DoRefresh([ranking.Tier]);
        awards.Init(ranking);
        rankLabel.DoRefresh([StringTable.Instance.GetRankingString($"{ranking.MyRank}")]);
        resetNote.active = DivisionLeagueManager.instance.IsLeagueReset;
        rewards.Set(it.Get(DIVISION_REWARD));
        rewards.Play();
    }

    public override void OnCreateCompleted() => scrollView.AutoScroll(GetSelectIndex(prevRanking?.MyRank ?? 1));

    /// <summary>The place at the top, so that the player's own is in sight with two above it.</summary>
    public static int GetSelectIndex(int myRank) => myRank < 3 ? myRank - 1 : myRank - 3;

    public override void OnClose() => QuorinsMailPost.Instance.Invalidate();
}
