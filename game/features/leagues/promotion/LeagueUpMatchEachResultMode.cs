namespace Game.Features.Leagues.Promotion;

/// <summary>After one match of the series.</summary>
[Mode(GameType.LeagueUpMatchEachResultMode)]
public sealed class LeagueUpMatchEachResultMode : GameResultMode
{
    /// <summary>Another match may follow at once.</summary>
    public override void OnLeaveMode()
    {
        base.OnLeaveMode();
        GameManager.searchedPlayerData = LeagueUpManager.Instance.OpponentOf(LeagueUpManager.Instance.Round);
    }

    /// <summary>The panel knows whether another match follows.</summary>
    public override void Next()
    {
    }

    /// <summary>The series waits for whoever has no time for another match.</summary>
    public override bool Back()
    {
        (UIPanelManager.instance.current as UILeagueUpMatchEachResultPanel)?.OnClick_Exit();
        return true;
    }
}
