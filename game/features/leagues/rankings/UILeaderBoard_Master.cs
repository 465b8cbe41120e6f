namespace Game.Features.Leagues.Rankings;

/// <summary>All who box in the player's master league.</summary>
public sealed class UILeaderBoard_Master : LeaderBoard_ListChild
{
    static MasterLeagueManager League => MasterLeagueManager.instance;

    static RivalGradeConstructionData? MasterGradeData => RivalLeagueTable.Instance.GetRivalGradeConstructionData(RivalLeagueTable.Instance.MasterGrade);

    public override bool IsOpen => MasterLeagueManager.IsMasterLeagueContentsUnlocked;

    protected override string Closed => ContentsUnlock.WhyClosed(MasterLeagueManager.CONTENTS_UNLOCK_NAME);

    protected override int Season => League.CurrentMasterLeagueSeason;

    public override void Fight() => GameManager.Goto(GameSceneType.MasterLeagueHub);

    /// <summary>What the grade and its places bring.</summary>
    public void OnClickReward()
    {
        if (MasterGradeData is { } grade)
            RivalLeagueManager.ShowGradeInfoPopup(grade.RivalGradeID);
    }

    protected override void Load()
    {
        if (!IsOpen)
            SetState(eState.NotAvailable);
        else
            League.SendMasterLeagueInfo(ShowMembers);
    }

    /// <summary>Only the answer knows which phase runs.</summary>
    void ShowMembers()
    {
        if (League.IsMasterLeagueFinalReadyTime && !isGone && sceneObject.active)
            SetCheckOutRemainTime(League.FinalReadyEndTime);
        else
            Show(League.TotalParticipantMemberDictionary.Values.Select(row => new DivisionTopRankingProfileData
            {
                MEMBER_IDX = row.MemberIdx, USER_NAME = row.USER_NAME, SCORE = row.Score, COUNTRY = row.COUNTRY, THUMBNAIL_URL = row.THUMBNAIL_URL,
                profile_frame_id = row.Frame_ID, profile_nick_id = row.Nick_ID,
            }));
    }

    protected override void ShowLeague()
    {
        _leagueGradeImage.SetSprite(MasterGradeData?.GradeImg);
        _leagueGrageName.SetTextWithId(MasterGradeData?.GradeName ?? "");
        _leagueRemainTime.Set(League.CurrentStateEnd);
    }
}
