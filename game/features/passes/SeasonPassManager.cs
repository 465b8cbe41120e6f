namespace Game.Features.Passes;

/// <summary>Passes of the season.</summary>
public sealed class SeasonPassManager : MonoSingleton<SeasonPassManager>
{
    public static readonly IntentKey<List<SeasonPassRewardProgress>> SEASONPASS_PROGRESS_LIST = new();
    public static readonly IntentKey<List<SeasonPassPurchaseInfo>> SEASONPASS_PURCHASE_LIST = new();
    public static readonly IntentKey<List<SeasonPassMemberInfo>> SEASONPASS_STATUS_LIST = new();

    public List<SeasonPassRewardProgress> progress { get; private set; } = [];

    public List<SeasonPassPurchaseInfo> purchases { get; private set; } = [];

    public List<SeasonPassMemberInfo> states { get; private set; } = [];

    public override void Init(Intent it)
    {
        progress = it.Get(SEASONPASS_PROGRESS_LIST) ?? [];
        purchases = it.Get(SEASONPASS_PURCHASE_LIST) ?? [];
        states = it.Get(SEASONPASS_STATUS_LIST) ?? [];
    }
}
