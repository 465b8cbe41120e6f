namespace Game.Features.Gear.Work;

/// <summary>What new options cost: gold, or diamonds for new values, and coins that come out of gear that is taken apart.</summary>
public sealed class UIGearOptionPrice : SceneComponent
{
    public UILabelHelper money = null!, coins = null!;

    public void Show((int Money, int Coins) price)
    {
        money.DoRefresh([price.Money]);
        coins.DoRefresh([price.Coins]);
    }
}
