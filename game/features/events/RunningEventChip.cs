namespace Game.Features.Events;

/// <summary>
/// Tells in the lobby what brings more today: star points first, then the winner's box, then experience. Pointed at, it says how long; a press
/// tells more of it.
/// </summary>
public sealed class RunningEventChip : SceneComponent
{
    string _name = "";
    DateTime _end;

    public UISprite icon = null!;
    public UILabel text = null!;
    public UICommonToolTipHelper pointed = null!;

    public void Refresh()
    {
        var events = EventManager.instance;
        (_name, var picture, _end) = events.StartPointBuffEventData is { } stars && ContentsUnlock.IsUnlock("League") && stars.IsEventStart(CommonUtil.UTCNow)
            ? ("StarPointBuff", "star", stars.EndDate)
            : events.GetCurrentWinningBoxEvent() is { } boxes ? ("WinningBox", "box", boxes.EventEndDate)
            : events.GetExpEventData() is { } experience ? ("Experience", "up", experience.end_date) : ("", "", default);
        sceneObject.active = _name.Length > 0;
        if (_name.Length == 0)
            return;

        icon.spriteName = picture;
        text.SetTextWithId($"Special_{_name}_Short");
    }

    public void OnClick() => UIPopupUtil.ShowPopup(UIEventInfoTractionPopup.NAME);

    protected override void Created()
    {
        pointed.onOpen = () => UIEventToolTip.OnTooltipStart(sceneObject, StringTable.Instance.GetItem($"Special_{_name}_Desc"), _end - CommonUtil.UTCNow);
        pointed.onClose = UIEventToolTip.OnTooltipEnd;
    }
}
