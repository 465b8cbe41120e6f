namespace Game.Features.Gear.Manage;

/// <summary>Shows one thing in full beside the list, until the player goes back.</summary>
public interface IGearManagementDetailView
{
    bool IsOpened();

    /// <summary>Closes it; false when it was closed already.</summary>
    bool OnEventBack();
}
