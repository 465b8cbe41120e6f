namespace Game.Model;

/// <summary>
/// Hands rewards to the player's things. Money is not added here: an answer that pays carries the new total, and some callers
/// apply it before the reward, others after.
/// </summary>
public static class RewardService
{
    public static void Apply(GameItemReward reward)
    {
        switch (reward.TYPE)
        {
            case RewardTypes.REWARD_ITEM when GameItemTable.Instance.GetGear(reward.ID) != null:
                QuorinsInventory.Instance.Add(ToGear(reward));
                break;
            case RewardTypes.REWARD_ITEM or RewardTypes.REWARD_PROFILE or RewardTypes.REWARD_PROFILE_FRAME:
                QuorinsInventory.Instance.IncreaseInventoryItem([reward]);
                GameItemManager.instance.RefreshTimeLimitedStack();
                if (CostumeItemTable.Instance.Get(reward.ID) is { costumeType: CostumeType.FACE })
                    CharacterSelectService.LoadBoxers();
                break;
            case RewardTypes.REWARD_COACH:
                TrainingManager.instance.SetNewCoach(reward.ID);
                TrainingManager.instance.LoadCoachList();
                break;
            default:
                AccountDataManager.instance.OnAssetChanged();
                break;
        }
    }

    public static void ApplyReward(GameItemReward? reward)
    {
        if (reward != null)
            Apply(reward);
    }

    /// <summary>Only what is among these counts as new then.</summary>
    public static void ApplyReward(IEnumerable<GameItemReward?>? rewards)
    {
        QuorinsInventory.Instance.ClearNewGearItems();
        foreach (var reward in rewards ?? [])
            ApplyReward(reward);
    }

    static GearItem ToGear(GameItemReward reward) => new()
    {
        id = reward.ID, sn = reward.InventorySN, level = 1, MainOption_ID = reward.MainOption_ID,
        Option1_ID = reward.Option1_ID, Option1_LvIdx = reward.Option1_LvIdx,
        Option2_ID = reward.Option2_ID, Option2_LvIdx = reward.Option2_LvIdx,
        Option3_ID = reward.Option3_ID, Option3_LvIdx = reward.Option3_LvIdx,
        Option4_ID = reward.Option4_ID, Option4_LvIdx = reward.Option4_LvIdx,
        Option5_ID = reward.Option5_ID, Option5_LvIdx = reward.Option5_LvIdx,
    };
}
