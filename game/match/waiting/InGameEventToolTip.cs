namespace Game.Match.Waiting;

/// <summary>An event that helps in a match.</summary>
/// <param name="notice">What stands where there is little room. Both texts have a place for the scale.</param>
/// <param name="textIdx">The line in the list.</param>
/// <param name="time">Its end.</param>
public sealed record IGToolTipInfo(string notice, string textIdx, float winScale, DateTime time)
{
    /// <summary>Those that run now and count for a kind of match.</summary>
    public static List<IGToolTipInfo> RunningFor(ResultParts parts)
    {
        var (events, running) = (EventManager.instance, new List<IGToolTipInfo>());
        if (parts.HasFlag(ResultParts.StarPoints) && events.StartPointBuffEventData is { } stars && stars.IsEventStart(CommonUtil.UTCNow))
            running.Add(new("Scene_OpponentSearchPanel_StarPointBuffEventNoticeLabel_Desc", "Scene_OpponentSearchPanel_Tooltip_EventNoticeDesc_StarpointBuff",
                events.StartPointBuffEventScale?.WinScale ?? 1, stars.EndDate));
        if (parts.HasFlag(ResultParts.Box) && events.GetCurrentWinningBoxEvent() is { } boxes)
            running.Add(new("Scene_OpponentSearchPanel_ZevaBoxEventNoticeLabel_Desc", "Scene_OpponentSearchPanel_Tooltip_EventNoticeDesc_ZevaBoxEvent", 1, boxes.EventEndDate));
        if (parts.HasFlag(ResultParts.Experience) && events.GetExpEventData() is { } experience)
            running.Add(new("Scene_OpponentSearchPanel_ExpBuffEventNoticeLabel_Desc", "Scene_OpponentSearchPanel_Tooltip_EventNoticeDesc_ExpBuff",
                experience.rate * 0.01f, experience.end_date));
        return running;
    }
}

/// <summary>The events that help in a match, with the time that each still lasts.</summary>
public sealed class InGameEventToolTip : SceneComponent
{
    const int INFO_HEIGHT = 40, INFO_DEFAULT_HEIGHT = 20;

    List<IGToolTipInfo> _listInfo = [];

    /// <summary>As many as there are rows can show.</summary>
    public InGameEventToolTipInfo[] _eventInfo = [];
    public Widget _background = null!;

    public void AddEventInfoList(List<IGToolTipInfo> infos)
    {
        _listInfo = infos;
        _background.height = INFO_HEIGHT * infos.Count + INFO_DEFAULT_HEIGHT;
    }

    public void Show()
    {
        sceneObject.active = true;
        for (var i = 0; i < _eventInfo.Length; i++)
            _eventInfo[i].Set(_listInfo.ElementAtOrDefault(i));
    }

    public void Hide() => sceneObject.active = false;
}
