namespace Game.Features.Gym;

/// <summary>The gym of the player, its machines and its guests.</summary>
public sealed class HealthClubManager : MonoSingleton<HealthClubManager>
{
    public GymProductSalesPeriod? salesPeriod { get; private set; }

    public override void Init(Intent it)
    {
        salesPeriod = it.GetValue<GymProductSalesPeriod>("GYM_PRODUCT_SALES_SCHEDULE");
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
