namespace Game.Features.Gear.Work;

/// <summary>What new options cost: gold, and coins that come out of gear that is taken apart.</summary>
public sealed class UIGearOptionPrice : SceneComponent
{
    public UILabelHelper gold = null!, coins = null!;

    public void Show((int Gold, int Coins) price)
    {
        gold.DoRefresh([price.Gold]);
        coins.DoRefresh([price.Coins]);
    }
}
