namespace Game.Features.Leagues.Opponents;

/// <summary>An event that helps in a match.</summary>
/// <param name="textIdx">Its text has a place for the scale.</param>
/// <param name="time">Its end.</param>
public sealed record IGToolTipInfo(string textIdx, float winScale, DateTime time)
{
    /// <summary>Those that run now.</summary>
    public static List<IGToolTipInfo> Running
    {
        get
        {
            var (events, running) = (EventManager.instance, new List<IGToolTipInfo>());
            if (events.StartPointBuffEventData is { } stars && stars.IsEventStart(CommonUtil.UTCNow))
                running.Add(new("Scene_OpponentSearchPanel_StarPointBuffEventNoticeLabel_Desc", events.StartPointBuffEventScale?.WinScale ?? 1, stars.EndDate));
            if (events.GetCurrentWinningBoxEvent() is { } boxes)
                running.Add(new("Scene_OpponentSearchPanel_WinningBoxEventNoticeLabel_Desc", 1, boxes.EventEndDate));
            if (events.GetExpEventData() is { } experience)
                running.Add(new("Scene_OpponentSearchPanel_ExpBuffEventNoticeLabel_Desc", experience.rate * 0.01f, experience.end_date));
            return running;
        }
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

/// <summary>One event.</summary>
public sealed class InGameEventToolTipInfo : SceneComponent
{
    public UILabelHelper labelTitle = null!;
    public UIRemainTime labelRemainTime = null!;

    public void Set(IGToolTipInfo? info)
    {
        sceneObject.active = info != null;
        if (info == null)
            return;

        labelTitle.SetTextWithId(info.textIdx, [info.winScale]);
        labelRemainTime.Set(info.time);
    }

    protected override void Created() => labelRemainTime.Finished += () => sceneObject.active = false;
}
