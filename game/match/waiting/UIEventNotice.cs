namespace Game.Match.Waiting;

/// <summary>What helps in the match that comes: one event by its name, several by their number. Whoever points at it reads all.</summary>
public sealed class UIEventNotice : SceneComponent
{
    ResultParts _atStake;

    public UILabel _eventDescLabel = null!;
    public UIRemainTime _eventRemainTime = null!;
    public UICommonToolTipHelper _eventTooltipButton = null!;
    public InGameEventToolTip _tooltipEvent = null!;

    public void SetEvent(ResultParts atStake)
    {
        _atStake = atStake;
        var running = IGToolTipInfo.RunningFor(atStake);
        sceneObject.active = running.Count > 0;
        if (running.Count == 0)
            return;

        if (running is [var only])
            _eventDescLabel.SetTextWithId(only.notice, [only.winScale]);
        else
            _eventDescLabel.SetTextWithId("Scene_OpponentSearchPanel_EventNoticeLabel_MultipleDesc", [running.Count]);
        _eventRemainTime.Set(running[0].time);
        _tooltipEvent.AddEventInfoList(running);
        (_eventTooltipButton.onOpen, _eventTooltipButton.onClose) = (_tooltipEvent.Show, _tooltipEvent.Hide);
    }

    protected override void Created() => _eventRemainTime.Finished += () => SetEvent(_atStake);
}
