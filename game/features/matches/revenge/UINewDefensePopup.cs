namespace Game.Features.Matches.Revenge;

/// <summary>A good morning: what is ready for the player, then who came while he was away, and how his boxer fared. It leads to those whom he can pay back.</summary>
public sealed class UINewDefensePopup : UIPopupActivity
{
    public const string NAME = "NewDefensePopup";

    public static readonly IntentKey<List<MatchLogItem>> NEWEST_REVENGE_LIST = new();

    public UILabel _totalScore = null!;

    /// <summary>Star points and gold that changed hands; none where none did.</summary>
    public UILabel _trophy = null!, _coin = null!;
    public SceneObject star = null!, purse = null!;
    public UINewDefenseRow[] _rows = [];

    /// <summary>What waits for him, the best first.</summary>
    public UILabel[] _good = [];

    /// <summary>Only while somebody is left to pay back.</summary>
    public SceneObject revenge = null!;

    public override void OnCreate(Intent it)
    {
        var logItems = it.Get(NEWEST_REVENGE_LIST) ?? [];
        _totalScore.SetTextWithId("Popup_NewDefenseRecordGuide_NewRecord", [logItems.Count(match => match.WIN), logItems.Count(match => !match.WIN)]);
        var (points, gold) = (logItems.Sum(match => match.LEADER_SCORE), logItems.Sum(match => match.LOOTED_GOLD));
        (star.active, purse.active) = (points != 0, gold != 0);
        _trophy.SetTextWithId("Popup_NewDefenseRecordGuide_TrophyColor", [points]);
        _coin.SetTextWithId("Popup_NewDefenseRecordGuide_CoinColor", [gold]);
        // Those who beat him first: they are whom he wants to pay back.
        var shown = logItems.OrderBy(match => match.WIN).ToList();
        for (var i = 0; i < _rows.Length; i++)
            _rows[i].Show(shown.ElementAtOrDefault(i));
        revenge.active = logItems.Exists(match => match.CanRevenge);
        var news = GoodNews().ToList();
        for (var i = 0; i < _good.Length; i++)
        {
            _good[i].sceneObject.active = i < news.Count;
            _good[i].text = news.ElementAtOrDefault(i) ?? "";
        }
    }

    static IEnumerable<string> GoodNews()
    {
        if (TrainingManager.instance.GetCoachStatus() is { } coach && TrainingManager.isWorkDone(coach))
            yield return Say("Popup_NewDefense_Lesson");
        if (TimeBoxService.GetSlotCount(TimeBoxSlotState.Open) is > 0 and var boxes)
            yield return Say("Popup_NewDefense_Boxes", boxes);
        if (EventManager.instance.HasNewEvent)
            yield return Say("Popup_NewDefense_Gift");
        if (AccountDataManager.ConfigData is { IsFullStamina: true })
            yield return Say("Popup_NewDefense_Energy");
        yield return Say("Popup_NewDefense_Day");
    }

    static string Say(string key, params object?[] words) => StringTable.Instance.Format(key, words) ?? "";

    public override void OnClose()
    {
    }

    public override void OnOK()
    {
        base.OnOK();
        GameManager.Goto(GameSceneType.DefenseRecordMode);
    }
}
