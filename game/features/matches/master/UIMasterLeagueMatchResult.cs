namespace Game.Features.Matches.Master;

/// <summary>The points of the league and its coins that a match brought.</summary>
public sealed class UIMasterLeagueMatchResult : SceneComponent
{
    public SceneObject _pointRoot = null!, _coinRoot = null!;
    public UILabel _pointValue = null!, _coinValue = null!;

    public void Set(int point, int coin)
    {
        (_pointRoot.active, _coinRoot.active) = (point > 0, coin > 0);
        (_pointValue.text, _coinValue.text) = ($"+{point:N0}", $"+{coin:N0}");
    }
}
