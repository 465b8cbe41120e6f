namespace Game.Telemetry;

/// <summary>The service that knows how players found the game. It hears of all milestones, and what purchases brought.</summary>
public sealed class AttributionTool : MarketingBase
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
        MarketingToolManager.instance.UserAction(ActionName.LogIn_Invited);
        return index;
    }

    public override bool IsValidAction(ActionName action) => true;

    public override void UserAction(ActionName action, object[] args) => Services.partners.Tell("attribution", $"{action}",
        action == ActionName.Purchase && args is [var product, float price, string currency, ..]
            ? new Dictionary<string, object> { ["revenue"] = price, ["currency"] = currency, ["ProductName"] = product } : null);
}
