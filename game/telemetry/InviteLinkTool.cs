namespace Game.Telemetry;

/// <summary>Links with which players invite their friends.</summary>
public sealed class InviteLinkTool : NormalSingleton<InviteLinkTool>
{
    public static readonly IntentKey<long> FI_EVENT_END_TIME = new();

    /// <summary>Until then invitations bring something.</summary>
    public DateTime expireTime { get; private set; }

    public void Init(Intent it) => expireTime = new(it.Get(FI_EVENT_END_TIME), DateTimeKind.Utc);
}
