namespace Game.Features.Leagues.Promotion;

/// <summary>One match of the series: who meets whom, and how it ended.</summary>
public sealed class RoundData : SceneComponent
{
    Action? _onClick;

    /// <summary>Its text has a place for the number.</summary>
    public UILabelHelper RoundTexts = null!;
    public UISprite PlayerIcon = null!, EnemyIcon = null!;
    public SceneObject OnObject = null!, fought = null!;

    /// <param name="onClick">None when the matches can't be chosen any more.</param>
    public void Set(int round, int selected, Action<int>? onClick)
    {
        var series = LeagueUpManager.Instance;
        sceneObject.active = series.OpponentOf(round) != null;
        if (series.OpponentOf(round) is not { } opponent)
            return;

        RoundTexts.DoRefresh([round]);
        EnemyIcon.SetPortrait(opponent);
        var boxer = CharacterTable.Instance.GetSelectableCommonData(series.BoxerOf(round));
        PlayerIcon.SetSprite(boxer?.IconName ?? "plus");
        OnObject.active = round == selected;
        fought.active = round < series.Round;
        _onClick = () => onClick?.Invoke(round);
    }

    public void OnClick() => _onClick?.Invoke();
}
