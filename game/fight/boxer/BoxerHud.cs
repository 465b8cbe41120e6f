namespace Game.Fight.Boxer;

/// <summary>Tells the panel of the round what happens. Without one nobody hears.</summary>
static class BoxerHud
{
    public static void Tell(string message, object? parameter = null)
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.BroadcastToPanel(RoundSystem.UIPanelName, message, parameter);
    }
}
