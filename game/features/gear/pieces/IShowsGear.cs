namespace Game.Features.Gear.Pieces;

/// <summary>Shows pieces of gear, or lists them. It hears of each that changes while the screen is open.</summary>
public interface IShowsGear
{
    void OnRefreshGearItem(GearItem newItem);
}
