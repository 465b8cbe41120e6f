namespace Game.Fight.Ai;

/// <summary>The minds that play for computer boxers, and for the player in auto mode.</summary>
public sealed partial class AiManager : MonoSingleton<AiManager>
{
    /// <summary>Matches lost in a row, and days since the last visit: opponents go easier on both.</summary>
    public int continuousDefeatCount { get; set; }

    public int loginTermDay { get; set; }

    public override void Init(Intent it)
    {
        continuousDefeatCount = it.GetValue<int>("LOSING_STREAK");
        loginTermDay = it.GetValue<int>("LAST_LOGIN_TERM");
    }

    public override void OnReset() => (continuousDefeatCount, loginTermDay) = (0, 0);
}
