namespace Game.Features.Events;

/// <summary>What leads the player to an event.</summary>
public sealed class EventTractionDataManager : MonoSingleton<EventTractionDataManager>
{
    public List<TractionDataInfo> DataSet { get; private set; } = [];

    public void ShowEventTractionPopup() => UIPopupUtil.ShowPopup("EventTractionPopup");

    public override void Init(Intent it)
    {
        DataSet = it.GetValue<List<TractionDataInfo>>("USER_TRACTION_INFO") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
