namespace Game.Features.Leagues.Rankings;

/// <summary>The player's group in the rival league.</summary>
public sealed class UILeaderBoard_Rival : LeaderBoard_ListChild
{
    static RivalLeagueManager League => RivalLeagueManager.Instance;

    static RivalGradeConstructionData? Grade => RivalLeagueTable.Items.GetValueOrDefault(League.INFO.MyRivalLeagueGrade)
        ?? RivalLeagueTable.Items.Values.FirstOrDefault();

    public override bool IsOpen => League.IsUnlockContents && !League.IsMasterGameUser;

    protected override string Closed => League.IsMasterGameUser ? "FeedbackToast_MasterLeagueParticipantRequired"
        : ContentsUnlock.WhyClosed(RivalLeagueManager.CONTENTS_KEY);

    protected override int Season => League.INFO.CurrentLeagueIndex;

    public override void Fight() => GameManager.Goto(GameSceneType.RivalLeagueMemberList);

    /// <summary>What the grade and its places bring.</summary>
    public void OnClickReward() => RivalLeagueManager.ShowGradeInfoPopup(Grade?.RivalGradeID ?? 1);

    protected override void Load() => League.SendRivalMatchRankData(isSuccess => Show(isSuccess
        ? League.MyGradeRankerList.Select(row => new DivisionTopRankingProfileData
        {
            MEMBER_IDX = row.MemberIndex, USER_NAME = row.UserName, SCORE = row.Score, COUNTRY = row.NationId, THUMBNAIL_URL = row.ProfileImageURL,
            profile_frame_id = row.FrameID, profile_nick_id = row.NickID,
        })
        : []), isSavingCurrentRank: true);

    protected override void SeasonOver() => League.ShowSeasonEndRestartPopup();

    protected override void ShowLeague()
    {
        _leagueGradeImage.SetSprite(Grade?.GradeImg);
        _leagueGrageName.SetTextWithId(Grade?.GradeName ?? "");
        _leagueRemainTime.Set(League.INFO.RivalLeagueFinishTime);
    }
}
