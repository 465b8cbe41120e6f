namespace Game.Features.Leagues.Champion;

/// <summary>Explains the league in pictures: what moves the player in it, and what helps him this week.</summary>
public sealed class UILeagueHelpPopup : UITabPopup
{
    public const int Events = 0, League = 1;

    const string NAME = "LeagueHelpPopup";

    public static readonly IntentKey<int> SELECT_TAB_INDEX = new();

    public static void Show(int tab) => UIPopupUtil.ShowPopup(NAME, new() { { SELECT_TAB_INDEX, tab } });

    public override void OnCreate(Intent it)
    {
        DefaultTab = it.Contains(SELECT_TAB_INDEX) ? it.Get(SELECT_TAB_INDEX) : League;
        base.OnCreate(it);
    }
}
