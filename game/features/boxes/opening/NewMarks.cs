namespace Game.Features.Boxes.Opening;

/// <summary>Which pieces out of a box the player never had before. Of several the first one counts as new.</summary>
public sealed class NewMarks
{
    readonly List<int> _newGearItems = [.. QuorinsInventory.Available ? QuorinsInventory.Instance.GetNewGearItems() : []];
    readonly HashSet<int> _beforePurchasedItems = [.. QuorinsInventory.Available ? QuorinsInventory.Instance.GetBeforePurchasedItems() : []];
    readonly HashSet<int> _checkPurchasedItems = [];

    /// <summary>What came in place of a piece that he had is no news.</summary>
    public bool IsNew(GameItemReward reward) => reward.OriginalItemId == 0 && ItemTable.Instance.Get(reward.ID)?.thirdPartyData switch
    {
        GameItemCategory.COSTUME => true,
        GameItemCategory.GEAR => IsNewItemRemove(reward.ID),
        GameItemCategory.PROFILE or >= GameItemCategory.FRAME and <= GameItemCategory.GLOVE_COSTUME => !IsBeforePurchasedItem(reward.ID),
        _ => false,
    };

    bool IsNewItemRemove(int id) => _newGearItems.Remove(id) && !IsBeforePurchasedItem(id);

    /// <summary>Or seen just now.</summary>
    bool IsBeforePurchasedItem(int id) => !_checkPurchasedItems.Add(id) || _beforePurchasedItems.Contains(id);
}
