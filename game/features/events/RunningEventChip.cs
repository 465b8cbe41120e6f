namespace Game.Features.Events;

/// <summary>Tells in the lobby what brings more today: star points first, then the winner's box, then experience. A press tells more of it.</summary>
public sealed class RunningEventChip : SceneComponent
{
    public UISprite icon = null!;
    public UILabel text = null!;

    public void Refresh()
    {
        var events = EventManager.instance;
        var (name, picture) = events.StartPointBuffEventData?.IsEventStart(CommonUtil.UTCNow) == true ? ("StarPointBuff", "star")
            : events.GetCurrentWinningBoxEvent() != null ? ("WinningBox", "box") : events.GetExpEventData() != null ? ("Experience", "up") : ("", "");
        sceneObject.active = name.Length > 0;
        if (name.Length == 0)
            return;

        icon.spriteName = picture;
        text.SetTextWithId($"Special_{name}_Short");
    }

    public void OnClick() => UIPopupUtil.ShowPopup(UIEventInfoTractionPopup.NAME);
}
