namespace Game.Features.Leagues.Promotion;

/// <summary>Stands over the league while a series runs, in the place of the title: until it is over, matches of the league bring no star points.</summary>
public sealed class UILeagueUpMatchButton : SceneComponent
{
    public SceneObject title = null!, shown = null!;
    public UIRemainTime time = null!;

    public void Refresh()
    {
        shown.active = LeagueUpManager.Instance is { IS_PLAYING: true, series: not null };
        title.active = !shown.active;
        if (shown.active)
            time.Set(LeagueUpManager.Instance.RemainTime);
    }

    public void OnOpen() => LeagueUpManager.Instance.Open();

    protected override void Enabled() => Refresh();

    protected override void Created() => time.Finished += Refresh;
}
