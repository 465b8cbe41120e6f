namespace Server;

/// <summary>What a new account begins with. The constants say how much.</summary>
public sealed class StartingGoods : IFeature
{
    const int InventoryPlaces = 100;

    public void AddTo(RequestTable table)
    {
    }

    public void StartAccount(Account account, DateTime now)
    {
        var profile = account.Change<ProfileData>();
        profile.Level = 1;
        profile.InventoryMaxCount = InventoryPlaces;
        profile.Gold = (long)ConstantTable.Instance[ConstantsType.InitialGold];
        profile.BonusCash = (int)ConstantTable.Instance[ConstantsType.InitialStar];
        profile.Stamina = account.MostStamina();
        profile.StaminaUpdateTime = now;

        var gym = account.Change<PlayerWealthGymPoint>();
        (gym.gym_point, gym.last_charge_date) = (account.MostGymPoints(), now);
        foreach (var stat in new StatData(1).Values)
            account.Change<StatData>().UpdateStat(stat);
    }
}
