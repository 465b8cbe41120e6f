namespace Game.Telemetry;

/// <summary>Knows how the player found the game.</summary>
public static class AttributionTool
{
    public static Attribution GetAttribution()
    {
        var source = Services.partners.installSource;
        return new("", "", source.network, source.campaign, "", "", source.clickLabel, Device.advertisingId);
    }

    /// <summary>The friend whose link the player followed; 0 for those who came by themselves.</summary>
    public static long GetInviterMemberIndex(Attribution attribution)
    {
        if (!long.TryParse(attribution.ClickLabel, CultureInfo.InvariantCulture, out var index))
            return 0;
        MarketingToolManager.instance.UserAction(MarketingAction.LogIn_Invited);
        return index;
    }
}
