/*
 * Admits only Purchase, through the list that the inherited IsValidAction checks, and turns its
 * arguments into one event.
 */
namespace Game.Telemetry;

/// <summary>The social network hears of purchases.</summary>
public sealed class FacebookLogTool : MarketingBase
{
    public FacebookLogTool() => Actions = [ActionName.Purchase];

    public override void UserAction(ActionName action, object[] args) => LogPurchase(args);

    static void LogPurchase(object[] args)
    {
        // Types must match exactly: a price boxed as a double tells nothing. A fourth argument
        // becomes the description.
        if (args is [var product, float price, string currency, .. var more])
            Services.partners.Tell("social", "purchase", new Dictionary<string, object>
            {
                ["fb_content_id"] = product, ["fb_description"] = more.FirstOrDefault() ?? "", ["amount"] = price, ["currency"] = currency,
            });
    }
}
