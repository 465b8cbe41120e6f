namespace Game.Telemetry;

/// <summary>Milestones that partners hear of. The names are those of their events.</summary>
public enum MarketingAction
{
    Purchase = 2, Buy_Under9 = 27, Buy_Under30 = 28, Buy_Up30 = 29, Total_Buy_0_1 = 30, Total_Buy_1_0 = 31, Total_Buy_3_0 = 32, Total_Buy_10_0 = 33,
    Total_Buy_30_0 = 34, Total_Buy_100_0 = 35,
}

/// <summary>Tells the attribution service of milestones: each once on a device, but every purchase.</summary>
public sealed class MarketingToolManager : MonoSingleton<MarketingToolManager>
{
    public override bool destroyOnLoad => false;

    public void UserAction(MarketingAction action, params object[] args)
    {
        if (action == MarketingAction.Purchase || IsCheckFirstTimeEvent(action))
            Services.partners.Tell("attribution", $"{action}", args.Length == 0 ? null : new Dictionary<string, object> { ["args"] = args });
    }

    static bool IsCheckFirstTimeEvent(MarketingAction action)
    {
        var key = $"MarketingTool/{action}";
        if (LocalStore.Has(key))
            return false;

        LocalStore.SetText(key, "check");
        LocalStore.Save();
        return true;
    }
}
