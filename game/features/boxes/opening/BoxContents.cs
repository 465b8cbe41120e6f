namespace Game.Features.Boxes.Opening;

/// <summary>What came out of a box: one after another for the opening, and together for the end.</summary>
public sealed class BoxContents
{
    readonly Dictionary<string, GameItemReward> _checkReward = [];

    public BoxContents(IEnumerable<GameItemReward?>? rewards)
    {
        _rewardTotal = SortRewardList([.. (rewards ?? []).OfType<GameItemReward>()]);
        foreach (var reward in _rewardTotal)
            Stack(new(reward));
    }

    /// <summary>As they come out: goods first, items last, and after these what the player had already.</summary>
    public List<GameItemReward> _rewardTotal { get; }

    /// <summary>The same without doubles: what can be stacked is one entry with its sum.</summary>
    public List<GameItemReward> _overlabRewardTotal { get; } = [];

    void Stack(GameItemReward reward)
    {
        var id = reward.OriginalItemId != 0 ? reward.OriginalItemId : reward.ID;
        var item = ItemTable.Instance.Get(id);
        if (item is { isAddable: false } or { thirdPartyData: GameItemCategory.COSTUME })
        {
            _overlabRewardTotal.Add(reward);
            return;
        }

        var key = item == null ? $"{reward.TYPE}{(reward.TYPE == RewardTypes.REWARD_ITEM ? id : "")}" : $"{id}";
        if (_checkReward.TryAdd(key, reward))
        {
            _overlabRewardTotal.Add(reward);
            return;
        }

        var stack = _checkReward[key];
        stack.VALUE += reward.VALUE;
        stack.OriginalItemValue += reward.OriginalItemValue;
        stack.InventorySN += reward.TYPE == RewardTypes.REWARD_BIO ? reward.InventorySN : 0;
    }

    static List<GameItemReward> SortRewardList(List<GameItemReward> all) =>
    [
        .. all.Where(r => r.TYPE is not (RewardTypes.REWARD_BIO or RewardTypes.REWARD_ITEM)).OrderBy(r => RewardTable.Instance.GetSortNum(r.TYPE)),
        .. all.Where(r => r.TYPE == RewardTypes.REWARD_BIO).OrderBy(r => BioGearTable.Instance.GetBioGear(r.ID)?.BioGearItemOrder ?? 0),
        .. all.Where(r => r.TYPE == RewardTypes.REWARD_ITEM).OrderBy(r => r.OriginalItemId != 0)
            .ThenBy(r => ItemTable.Instance.Get(r.OriginalItemId != 0 ? r.OriginalItemId : r.ID)?.DrectionSort ?? 0),
    ];
}
