using System.Globalization;

namespace Server;

/// <summary>What consumables do to an account. Those for matches do nothing here.</summary>
static class Consumables
{
    public static void Use(Account account, int itemId, int count, DateTime now)
    {
        if (ConsumeItemTable.Instance.Get(itemId) is not { } row || !int.TryParse(row.param, CultureInfo.InvariantCulture, out var param))
            return;

        var amount = (long)param * count;
        switch (row.consumeType)
        {
            case ConsumeType.STAMINA: account.Give(RewardTypes.REWARD_AP, amount); break;
            case ConsumeType.ADD_GOLD: account.Give(RewardTypes.REWARD_GOLD, amount); break;
            case ConsumeType.RANKER_MATCH_CHARGE: RankerMatches.Charge(account, amount); break;
            case ConsumeType.PROTECT_GOLD:
                var profile = account.Change<ProfileData>();
                (profile.GoldProtectTime, profile.IsLootingProtect) = (Later(profile.GoldProtectTime, now).AddDays(amount), false);
                break;
            case ConsumeType.SUPER_PROTECT:
                account.Change<ProfileData>().SuperProtectTime = Later(account.Get<ProfileData>().SuperProtectTime, now).AddDays(amount);
                break;
        }
    }

    /// <summary>A shield that is still up lasts longer.</summary>
    static DateTime Later(DateTime end, DateTime now) => end > now ? end : now;
}
