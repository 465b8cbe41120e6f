namespace Game.Features.Passes;

/// <summary>Passes that open step by step.</summary>
public sealed class StepSeasonPassManager : NormalSingleton<StepSeasonPassManager>
{
    public static readonly IntentKey<List<StepSeasaonDec>> STEP_SEASON_LIST = new();
    public static readonly IntentKey<List<StepSeasonPassPurchase>> STEP_SEASONPASS_PURCHASES = new();

    public List<StepSeasaonDec> seasons { get; private set; } = [];

    public List<StepSeasonPassPurchase> purchases { get; private set; } = [];

    public void Init(Intent it)
    {
        seasons = it.Get(STEP_SEASON_LIST) ?? [];
        purchases = it.Get(STEP_SEASONPASS_PURCHASES) ?? [];
    }
}
