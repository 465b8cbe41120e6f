namespace Game.Features.Leagues.Rankings;

/// <summary>Who got furthest in the knock-out of the week.</summary>
public sealed class UILeaderBoard_KnockOut : LeaderBoard_ListChild
{
    const string Part = "Knockout";

    static KnockoutManager Week => KnockoutManager.instance;

    public override bool IsOpen => ContentsUnlock.IsUnlock(Part);

    protected override string Closed => HowToOpen(Part);

    public override void Fight() => GameManager.Goto(nameof(GameType.KnockoutMode));

    protected override void Load()
    {
        if (!IsOpen)
            SetState(eState.NotAvailable);
        else if (KnockoutManager.IsKnocOutCheckOutTime)
            SetCheckOutRemainTime(KnockoutManager.KnockOutCheckOutEndTime);
        else
            Week.UpdateRanking(() => Show(Week.CurrentTopRankingList.Select(row => new DivisionTopRankingProfileData
            {
                MEMBER_IDX = row.MEMBER_IDX, USER_NAME = row.NAME, SCORE = row.SCORE, COUNTRY = row.NATION_ID, profile_nick_id = row.NICK_ID,
            })));
    }

    protected override void ShowLeague()
    {
        _leagueGradeImage.SetSprite("megapunch");
        _leagueGrageName.SetTextWithId("SubMatch_Knockout");
        _leagueRemainTime.Set(Constants.NextWeekDateTime);
    }
}
