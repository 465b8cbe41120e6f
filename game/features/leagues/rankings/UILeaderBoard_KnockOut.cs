namespace Game.Features.Leagues.Rankings;

/// <summary>Who got furthest in the knock-out of the week.</summary>
public sealed class UILeaderBoard_KnockOut : LeaderBoard_ListChild
{
    const string Part = "Knockout";

    static KnockoutManager Week => KnockoutManager.instance;

    public override bool IsOpen => ContentsUnlock.IsUnlock(Part);

    protected override string Closed => ContentsUnlock.WhyClosed(Part);

    protected override int Season => (int)(Constants.NextWeekDateTime.Ticks / TimeSpan.TicksPerDay);

    public override void Fight() => GameManager.Goto(nameof(GameType.KnockoutMode));

    /// <summary>What the points of a week bring.</summary>
    public void OnClickReward() => UIPopupUtil.ShowPopup(UIKnockoutInfoSeasonRewardPopup.NAME);

    protected override void Load()
    {
        if (!IsOpen)
            SetState(eState.NotAvailable);
        else if (KnockoutManager.IsKnocOutCheckOutTime)
            SetCheckOutRemainTime(KnockoutManager.KnockOutCheckOutEndTime);
        else
            Week.UpdateRanking(() => Show(Week.CurrentTopRankingList.Select(row => new DivisionTopRankingProfileData
            {
                MEMBER_IDX = row.MEMBER_IDX, USER_NAME = row.NAME, SCORE = row.SCORE, COUNTRY = row.NATION_ID, profile_nick_id = row.NICK_ID, TODAY_RANK = row.TODAY_RANK,
                TOTAL_USER_COUNT = row.TOTALCOUNT,
            })));
    }

    protected override DivisionTopRankingProfileData? FindOwn(List<DivisionTopRankingProfileData> rankers) =>
        base.FindOwn(rankers) ?? (Week.myRankingInfo is { TODAY_RANK: > 0 } place && AccountDataManager.UserData is { } player ? new()
        {
            MEMBER_IDX = player.MemberIDX, USER_NAME = player.Name, SCORE = place.SCORE, COUNTRY = player.Country, profile_nick_id = player.ProfileNickNameIDX,
            TODAY_RANK = place.TODAY_RANK, TOTAL_USER_COUNT = place.TOTALCOUNT,
        } : null);

    /// <summary>Nobody sends portraits for this ranking, but the player has his own.</summary>
    protected override void Fill(UILeaderBoardListItem row, DivisionTopRankingProfileData ranker)
    {
        var own = ranker.MEMBER_IDX == GameService.memberIdx ? AccountDataManager.UserData : null;
        (ranker.THUMBNAIL_URL, ranker.profile_frame_id) = (own?.Picture ?? "", own?.ProfileFrameIDX ?? 0);
        base.Fill(row, ranker);
        (row.Picture.active, row.myCountry.sceneObject.active) = (own != null, own == null);
        row.HideChange();
        row.ShowRate(ranker.TODAY_RANK, ranker.TOTAL_USER_COUNT);
    }

    protected override void ShowLeague()
    {
        _leagueGradeImage.SetSprite("megapunch");
        _leagueGrageName.SetTextWithId("SubMatch_Knockout");
        _leagueRemainTime.Set(Constants.NextWeekDateTime);
    }
}
