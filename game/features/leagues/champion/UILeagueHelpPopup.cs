namespace Game.Features.Leagues.Champion;

/// <summary>Explains the league in pictures: what moves the player in it, and what helps him this week.</summary>
public sealed class UILeagueHelpPopup : UIPopupActivity
{
    public const int Events = 0, League = 1;

    const string NAME = "LeagueHelpPopup";

    public static readonly IntentKey<int> SELECT_TAB_INDEX = new();

    /// <summary>A page and the mark of its tab for each.</summary>
    public SceneObject[] pages = [], marks = [];

    /// <summary>One of the two shows on the page of the events.</summary>
    public InGameEventToolTip running = null!;
    public SceneObject nothing = null!;

    public static void Show(int tab) => UIPopupUtil.ShowPopup(NAME, new() { { SELECT_TAB_INDEX, tab } });

    public override void OnCreate(Intent it)
    {
        var events = IGToolTipInfo.RunningFor(ResultParts.Experience | ResultParts.Box | ResultParts.StarPoints);
        running.AddEventInfoList(events);
        running.Show();
        (running.sceneObject.active, nothing.active) = (events.Count > 0, events.Count == 0);
        Open(it.Contains(SELECT_TAB_INDEX) ? it.Get(SELECT_TAB_INDEX) : League);
    }

    public override void OnClose()
    {
    }

    public void OnEventInfoTab() => Open(Events);

    public void OnLeagueInfoTab() => Open(League);

    void Open(int tab)
    {
        for (var i = 0; i < pages.Length; i++)
            (pages[i].active, marks[i].active) = (i == tab, i == tab);
    }
}
