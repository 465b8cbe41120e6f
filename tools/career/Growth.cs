namespace Career;

/// <summary>All that can rise: a session in which none of it does is a dull one.</summary>
sealed record Growth(int Level, int GearLevels, int Opponents, int Tier, int GymLevels, int Skills)
{
    public static Growth Of(Account account) => new(
        account.Get<ProfileData>().Level, account.Get<Bag>().Gear.Sum(gear => gear.level), account.Get<ArcadeLadder>().Cleared.Count,
        TierTable.Instance.GetBoxData((int)account.Get<ProfileData>().Score, 0)?.TierKey ?? 0,
        account.Get<Boxers>().Stats.Values.Sum(stats => stats.Values.Sum(stat => stat.STAT_LEVEL)),
        account.Get<Boxers>().Skills.Sum(SkillUtility.PointsIn));
}
