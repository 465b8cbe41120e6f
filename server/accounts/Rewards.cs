namespace Server.Accounts;

/// <summary>Hands out what is won, bought or sent.</summary>
public static class Rewards
{
    /// <summary>
    /// Gives one reward and says what the player got. Currencies do not add themselves up at the client: an answer that gives some
    /// also tells the account.
    /// </summary>
    public static GameItemReward Give(this Account account, RewardItem reward, DateTime now)
    {
        var given = new GameItemReward(reward.TYPE, reward.ID, reward.VALUE) { PurchaseTime = now };
        switch (reward.TYPE)
        {
            case RewardTypes.REWARD_NONE:
                break;

            case RewardTypes.REWARD_ITEM or RewardTypes.REWARD_PROFILE or RewardTypes.REWARD_PROFILE_FRAME:
                given.InventorySN = account.Change<Bag>().Add(reward.ID, reward.VALUE, now).sn;
                break;

            default:
                account.Give(reward.TYPE, reward.VALUE);
                break;
        }

        return given;
    }
}
