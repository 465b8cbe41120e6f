namespace Game.Features.Houses.Regular;

/// <summary>Tells that missions pay more now, and for how long.</summary>
public sealed class EventNoticeUI : SceneComponent
{
    DateTime _end;

    public UILabelHelper _remainTime = null!;

    public void StartRemainTime(DateTime end)
    {
        (_end, sceneObject.active) = (end, true);
        CancelCalls(nameof(RefreshRemainTime));
        CallEvery(nameof(RefreshRemainTime), 0, 1);
    }

    public void Hide() => sceneObject.active = false;

    void RefreshRemainTime() => _remainTime.DoRefresh([CommonUtil.GetRemainTime(_end).InTwoUnits()]);
}
