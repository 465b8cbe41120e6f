namespace Server;

/// <summary>Stamina and gym points come back with time, up to what time can fill. Bought ones may go beyond.</summary>
public static class Charging
{
    public static int MostStamina(this Account account) =>
        (LevelTable.Instance[account.Get<ProfileData>().Level]?.maxAp ?? 0) + Subscriptions.BenefitOf(account, eSubscriptionBenefitType.AP_MAX_RETENTION_SUBSCRIBING);

    public static int MostGymPoints(this Account account) =>
        (int)ConstantTable.Instance[ConstantsType.GymPointMaxValue] + Subscriptions.BenefitOf(account, eSubscriptionBenefitType.GYMPOINT_EXTRA_MAX_RECHARGE);

    /// <summary>Adds what came back since the last look.</summary>
    internal static void Charge(this Account account, DateTime now)
    {
        var profile = account.Get<ProfileData>();
        var apTerm = GameCustomTable.Instance.GetApChargeTerm();
        if (Grow(profile.Stamina, account.MostStamina(), 1, apTerm, profile.StaminaUpdateTime, now) is { } stamina)
            (account.Change<ProfileData>().Stamina, profile.StaminaUpdateTime) = stamina;

        var gym = account.Get<PlayerWealthGymPoint>();
        var term = TimeSpan.FromSeconds(ConstantTable.Instance[ConstantsType.GymPointChargeTerm]);
        var step = (int)ConstantTable.Instance[ConstantsType.GymPointChargeValue];
        if (Grow(gym.gym_point, account.MostGymPoints(), step, term, gym.last_charge_date, now) is var (points, charged))
            (account.Change<PlayerWealthGymPoint>().gym_point, gym.last_charge_date) = ((int)points, charged);
    }

    /// <summary>None while nothing came back. The clock of a full store stands: it starts when something is taken.</summary>
    static (long Amount, DateTime Charged)? Grow(long amount, long most, int step, TimeSpan term, DateTime last, DateTime now)
    {
        if (amount >= most || step <= 0 || term <= TimeSpan.Zero)
            return null;

        // A clock was ahead when it was written.
        if (last > now)
            return (amount, now);

        if (now - last < term)
            return null;

        var terms = (now - last).Ticks / term.Ticks;
        return (Math.Min(most, amount + Math.Min(terms, most) * step), last + terms * term);
    }
}
