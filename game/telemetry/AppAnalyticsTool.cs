namespace Game.Telemetry;

/// <summary>The analytics know a few events by names of their own.</summary>
public sealed class AppAnalyticsTool : MarketingBase
{
    public AppAnalyticsTool() => Actions = [ActionName.Login, ActionName.Nickname, ActionName.TutorialEnd];

    public override void UserAction(ActionName action, object[] args)
    {
        var (name, detail) = action switch
        {
            ActionName.Login => ("login", "method"),
            ActionName.Nickname => ("nickname", "nickname"),
            _ => ("tutorial_complete", ""),
        };
        Services.partners.Tell("analytics", name, detail.Length > 0 && args is [var value, ..] ? new Dictionary<string, object> { [detail] = value } : null);
    }
}
