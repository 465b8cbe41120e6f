namespace Game.Features.Events.Tabs;

/// <summary>Something that brings tickets.</summary>
public sealed class UITicketEventMissionListItem : SceneComponent
{
    public UILabel labelTitle = null!;
    public UILabelHelper labelPoint = null!;

    public void SetUI(TicketEventMissionData? mission)
    {
        sceneObject.active = mission != null;
        labelTitle.text = mission == null ? "" : StringTable.Instance.Format(mission.missionid, mission.missionvalue) ?? "";
        labelPoint.DoRefresh([mission?.ticketvalue ?? 0]);
    }
}
