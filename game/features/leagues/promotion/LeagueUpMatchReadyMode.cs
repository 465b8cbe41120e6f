namespace Game.Features.Leagues.Promotion;

/// <summary>The player chooses a boxer for each match of the series. Only giving up leads back.</summary>
[Mode(GameType.LeagueUpMatchReadyMode)]
public sealed class LeagueUpMatchReadyMode : MatchWaitMode
{
    public override bool Back()
    {
        UILeagueUpMatchQuitGuidePopup.Show();
        return true;
    }
}
