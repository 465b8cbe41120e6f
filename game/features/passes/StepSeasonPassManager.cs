namespace Game.Features.Passes;

/// <summary>Passes that open step by step.</summary>
public sealed class StepSeasonPassManager : NormalSingleton<StepSeasonPassManager>
{
    public List<StepSeasaonDec> seasons { get; private set; } = [];

    public List<StepSeasonPassPurchase> purchases { get; private set; } = [];

    public void Init(Intent it)
    {
        seasons = it.GetValue<List<StepSeasaonDec>>("STEP_SEASON_LIST") ?? [];
        purchases = it.GetValue<List<StepSeasonPassPurchase>>("STEP_SEASONPASS_PURCHASES") ?? [];
    }
}
