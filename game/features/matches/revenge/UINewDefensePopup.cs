namespace Game.Features.Matches.Revenge;

/// <summary>Who came while the player was away, and how his boxer fared. It leads to those whom he can pay back.</summary>
public sealed class UINewDefensePopup : UIPopupActivity
{
    public const string NAME = "NewDefensePopup";

    public static readonly IntentKey<List<MatchLogItem>> NEWEST_REVENGE_LIST = new();

    public UILabel _totalScore = null!;

    /// <summary>Star points and gold that changed hands; none where none did.</summary>
    public UILabel _trophy = null!, _coin = null!;
    public SceneObject star = null!, purse = null!;
    public UINewDefenseRow[] _rows = [];

    public override void OnCreate(Intent it)
    {
        var logItems = it.Get(NEWEST_REVENGE_LIST) ?? [];
        _totalScore.SetTextWithId("Popup_NewDefenseRecordGuide_NewRecord", [logItems.Count(match => match.WIN), logItems.Count(match => !match.WIN)]);
        var (points, gold) = (logItems.Sum(match => match.LEADER_SCORE), logItems.Sum(match => match.LOOTED_GOLD));
        (star.active, purse.active) = (points != 0, gold != 0);
        _trophy.SetTextWithId("Popup_NewDefenseRecordGuide_TrophyColor", [points]);
        _coin.SetTextWithId("Popup_NewDefenseRecordGuide_CoinColor", [gold]);
        for (var i = 0; i < _rows.Length; i++)
            _rows[i].Show(logItems.ElementAtOrDefault(i));
    }

    public override void OnClose()
    {
    }

    public override void OnOK()
    {
        base.OnOK();
        GameManager.Goto(GameSceneType.DefenseRecordMode);
    }
}
