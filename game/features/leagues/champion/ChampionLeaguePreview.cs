namespace Game.Features.Leagues.Champion;

/// <summary>The league looks for an opponent, and for another one if the player wants.</summary>
public sealed class ChampionLeaguePreview : StarPointPreview
{
    /// <summary>One of them shows.</summary>
    public SceneObject found = null!, searching = null!;

    public override void Init()
    {
        base.Init();
        found.active = GameManager.searchedPlayerData != null;
        searching.active = !found.active;
    }

    public void OnSearchBtnClick() => GameManager.GetGameMode<PlayerSearchMode>()?.Search();

    protected override string Story(BasePlayerData opponent) => StringTable.Instance.Format("Scene_League_Opponent", opponent.Name, opponent.LeaderScore) ?? "";
}
