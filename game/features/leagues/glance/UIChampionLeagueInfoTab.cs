namespace Game.Features.Leagues.Glance;

/// <summary>How the league works, in pictures that its template holds.</summary>
public sealed class UIChampionLeagueInfoTab : UITabPanel;
