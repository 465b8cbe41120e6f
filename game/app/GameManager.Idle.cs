namespace Game.App;

/// <summary>Who leaves the game alone for long is warned, and then sent back to the title, so that no session hangs for ever.</summary>
public partial class GameManager
{
    const string IdlePopup = "AbusePopup", BestSalePopup = "BestSalePopup";

    double lastInputTime = Clock.realTime;

    public static bool showAbuse => UIPopupManager.available && UIPopupManager.instance.IsShowPopup(IdlePopup);

    public double idleSeconds => Clock.realTime - lastInputTime;

    public void ResetAbuse() => lastInputTime = Clock.realTime;

    public void CheckAbuse()
    {
        if (CheckAbuseWarning() && !showAbuse && IsLoadingDone && !UIWebviewWidget.showWebview && !UIPopupManager.instance.IsShowPopup(BestSalePopup))
            UIPopupUtil.ShowPopup(IdlePopup);
    }

    public bool CheckAbuseWarning() => IdleMinutes(ConstantsType.AbuseCheckTermMins) is { } term && Clock.realTime >= lastInputTime + term * 60;

    /// <summary>Seconds since the start of the program.</summary>
    public double GetAbuseRestartTime() =>
        IdleMinutes(ConstantsType.AbuseCheckTermMins) is { } term && IdleMinutes(ConstantsType.AbuseExpireMins) is { } expiry
            ? lastInputTime + term * 60 + expiry * 60
            : 300;

    public bool CheckAbuseRestart() => GetAbuseRestartTime() <= Clock.realTime;

    /// <summary>None: the table doesn't say.</summary>
    internal static double? IdleMinutes(ConstantsType type) => ConstantTable.Items.TryGetValue(type, out var minutes) ? (double)minutes : null;

    /// <summary>While the warning shows, only its button counts.</summary>
    void UpdateAbuse()
    {
        if (!CheckAbuseRestart() && !showAbuse && (Touches.count > 0 || Keyboard.anyDown))
            ResetAbuse();
        CheckAbuse();
    }

    protected override void LateFrame()
    {
        UpdateAbuse();
        WatchTheDate();
        FollowTheDay();
        ReturnAfterRestart();
    }
}
