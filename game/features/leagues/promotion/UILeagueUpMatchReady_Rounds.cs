namespace Game.Features.Leagues.Promotion;

/// <summary>The matches of the series. A click shows who meets whom.</summary>
public sealed class UILeagueUpMatchReady_Rounds : SceneComponent
{
    UILeagueUpMatchReadyPanel? _owner;

    public RoundData[] _rounds = [];

    public void Init(UILeagueUpMatchReadyPanel owner) => _owner = owner;

    public void OnClick_Round(int round) => _owner?.Select(round);

    public void Refresh(int selected)
    {
        for (var i = 0; i < _rounds.Length; i++)
            _rounds[i].Set(i + 1, selected, OnClick_Round);
    }
}
