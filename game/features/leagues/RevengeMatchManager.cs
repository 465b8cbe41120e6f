namespace Game.Features.Leagues;

/// <summary>Players who challenged the player while he was away.</summary>
public sealed class RevengeMatchManager : MonoSingleton<RevengeMatchManager>
{
    const string KeyNameNotifiedTime = "MatchLog/NotifiedTime", NEWLEAGUERECORDS = "NewLeagueRecords";

    int newWinCount, newLoseCount;

    /// <summary>Matches that the player began.</summary>
    public List<MatchLogItem> OffenseLog { get; private set; } = [];

    /// <summary>Matches in which others came to him.</summary>
    public List<MatchLogItem> DefenseLog { get; private set; } = [];

    /// <summary>Revenge is allowed on those who are protected, too.</summary>
    public bool isOnlineRevenge { get; private set; }

    /// <summary>A match came that he does not know of.</summary>
    public bool NotifyNewMatch => newWinCount + newLoseCount > 0;

    public bool DontRefreshLog { get; set; }

    /// <summary>When the player last looked at the record.</summary>
    static DateTime NotifiedTime { get => CommonUtil.GetDateTime(KeyNameNotifiedTime); set => CommonUtil.SetDateTime(KeyNameNotifiedTime, value); }

    public bool IsNewMatchLog(MatchLogItem? match) => match?.MATCH_DATE > NotifiedTime;

    /// <summary>A banner tells how they ended, once.</summary>
    public void ShowNotification()
    {
        if (NotifyNewMatch)
        {
            var text = StringTable.Instance.Format("Popup_NewDefenseRecordGuide_NewRecord", newWinCount, newLoseCount);
            NotificationManager.instance.AddUINotification(NEWLEAGUERECORDS, 0, isCount: false, (banner, _) => banner.SetText(text ?? ""));
        }
        (newWinCount, newLoseCount) = (0, 0);
    }

    public void OnLeaveDefenseRecord()
    {
        NotifiedTime = CommonUtil.UTCNow;
        (newWinCount, newLoseCount) = (0, 0);
    }

    public void SetMatchLog(IEnumerable<MatchLogItem> matches)
    {
        var isDefence = matches.ToLookup(match => match.MATCH_TYPE == eMatchType.DEFEND_MATCH);
        (DefenseLog, OffenseLog) = ([.. isDefence[true]], [.. isDefence[false]]);
        var news = DefenseLog.FindAll(IsNewMatchLog);
        newWinCount = news.Count(match => match.WIN);
        newLoseCount = news.Count - newWinCount;
    }

    public override void Init(Intent it)
    {
        isOnlineRevenge = it.GetValue<bool>("ONLINE_REVENGE");
        SetMatchLog(it.GetValue<List<MatchLogItem>>("MATCH_LOG") ?? []);
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
