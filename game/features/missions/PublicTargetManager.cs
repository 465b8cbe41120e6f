namespace Game.Features.Missions;

/// <summary>Targets that the server set for the player.</summary>
public sealed class PublicTargetManager : NormalSingleton<PublicTargetManager>
{
    public static readonly IntentKey<List<PublicTargetInfo>> PUBLIC_TARGET_INFO_LIST = new();

    public List<PublicTargetInfo> targets { get; private set; } = [];

    public void Init(Intent it)
    {
        targets = it.Get(PUBLIC_TARGET_INFO_LIST) ?? [];
    }
}
