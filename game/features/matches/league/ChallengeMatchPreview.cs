namespace Game.Features.Matches.League;

/// <summary>Before a match with a ranker: where he stands, and how many challenges are left today.</summary>
public sealed class ChallengeMatchPreview : StarPointPreview
{
    protected override string Story(BasePlayerData opponent) => StringTable.Instance.Format(
        "Scene_RankerMatchReady_Story", Math.Max(0, DivisionLeagueManager.instance.GetRank(opponent.MemberIDX, isPrevRank: false)), AccountDataManager.WealthData?.rankerMatchPoint ?? 0) ?? "";
}
