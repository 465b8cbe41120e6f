namespace Game.Features.Boxes.Opening;

/// <summary>Which pieces out of a box the player never had before. Of several the first one counts as new.</summary>
public sealed class NewMarks
{
    readonly List<int> _newGearItems = [.. QuorinsInventory.Available ? QuorinsInventory.Instance.GetNewGearItems() : []];
    readonly HashSet<int> _beforePurchasedItems = [.. QuorinsInventory.Available ? QuorinsInventory.Instance.GetBeforePurchasedItems() : []];
    readonly HashSet<int> _checkPurchasedItems = [];

    public bool IsNew(GameItemReward reward)
    {
        var id = PerformanceCoordinationManager.Instance.IsPerformanceCoordinationItem(reward.OriginalItemId) ? reward.OriginalItemId : reward.ID;
        return (ItemTable.Instance.Get(id)?.thirdPartyData ?? GameItemTable.Instance.GetItemData(id)?.category) switch
        {
            GameItemCategory.COSTUME => reward.OriginalItemId == 0,
            GameItemCategory.GEAR => IsNewItemRemove(id),
            GameItemCategory.PROFILE or >= GameItemCategory.FRAME and <= GameItemCategory.GLOVE_COSTUME => !IsBeforePurchasedItem(id),
            _ => false,
        };
    }

    bool IsNewItemRemove(int id) => _newGearItems.Remove(id) && !IsBeforePurchasedItem(id);

    /// <summary>Or seen just now.</summary>
    bool IsBeforePurchasedItem(int id) => !_checkPurchasedItems.Add(id) || _beforePurchasedItems.Contains(id);
}
