namespace Game.Features.Leagues.Opponents;

/// <summary>Before a match for star points: who comes, how strong he is, what beating him brings, and what the match costs.</summary>
public abstract class StarPointPreview : SceneComponent, IMatchPreview
{
    public UILabel story = null!, scoringRank = null!, _stamina = null!;
    public OpponentCompare _opponentCompare = null!;

    protected abstract ConstantsType cost { get; }

    public virtual void Init()
    {
        sceneObject.active = true;
        _stamina.text = $"{ConstantTable.Instance[cost]}";
        if (GameManager.searchedPlayerData is not { } opponent)
            return;

        story.text = Story(opponent);
        scoringRank.SetTextWithId("Scene_RevengeMatchReady_StarPoints", [opponent.AcquirableLeaderScore]);
        _opponentCompare.Show(GameManager.player, GameManager.enemy);
    }

    public void Close() => sceneObject.active = false;

    protected abstract string Story(BasePlayerData opponent);
}
