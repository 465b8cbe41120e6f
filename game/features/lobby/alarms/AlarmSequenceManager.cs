namespace Game.Features.Lobby.Alarms;

/// <summary>The buttons of the lobby that tell of something new.</summary>
public sealed class AlarmSequenceManager : MonoSingleton<AlarmSequenceManager>
{
    /// <summary>Something that the buttons tell has changed.</summary>
    public void RefreshUI(bool isInit)
    {
    }
}
