namespace Bouts;

/// <summary>What a whole set of gloves is worth: two equals fight in changing corners, and one of them wears it. The other's gloves are as good, but belong to no set.</summary>
static class SetTable
{
    const int Rank = 5;

    /// <summary>Options that a piece always has stand at the middle of their levels.</summary>
    const byte OptionLevel = 3;

    /// <summary>Two makers whose gloves make no set.</summary>
    const int Quarry = 7, Orchard = 8;

    public sealed record Fought(string Set, bool Wins);

    public static int Fight(int grade, int times, List<int> sets) => Helpers.Fight(
        [.. from set in sets from seed in Enumerable.Range(1, times) select (set, seed)], bout => Play(grade, GearSetTable.Instance.Get(bout.set)!, bout.seed), bouts =>
        {
            foreach (var set in bouts.GroupBy(bout => bout.Set))
                Console.WriteLine($"{set.Key,-20}{Figures.Percent(set, bout => bout.Wins),3} % of {times}");
        });

    /// <summary>Gloves of a set have as many grades.</summary>
    public static bool HasGrade(int grade) => GearSetTable.Items.Values.All(set => set.GetTargetItems(TargetCategory.Jab)?.Count >= grade);

    static Fought Play(int grade, GearSetData set, int seed)
    {
        int[] plain = [Glove(Quarry, 1, grade), Glove(Orchard, 2, grade), Glove(Quarry, 3, grade)];
        int[] whole = [.. new[] { TargetCategory.Jab, TargetCategory.Hook, TargetCategory.Uppercut }.Select(punch => set.GetTargetItems(punch)![grade - 1])];
        var isBlue = seed % 2 == 0;
        var it = BoutRun.Play(Helpers.Folder, seed, Wearing(isBlue ? whole : plain, grade, 1), Wearing(isBlue ? plain : whole, grade, 2));
        return new(StringTable.Instance.GetItem(set.NameId), it.PlayerWins == isBlue);
    }

    static int Glove(int maker, int punch, int grade) => 30000 + 600 * maker + 100 * punch + grade;

    static Corner Wearing(int[] designs, int grade, int corner)
    {
        var profile = Corner.Make(new(corner == 1 ? 1001 : 1006, Level: 6 * grade, Skills: [601], Gear: [.. designs.Select(design => (design, 5 * grade))]), corner);
        foreach (var gear in profile.GearItems!)
            for (var slot = 1; slot < GearItem.OptionCountMax; slot++)
                if (GearOptionTable.Instance.GetOptions(gear.GearItemData!.GetOptionGroupId(slot)) is [{ GroupType: GearOptionGroupType.FIXED } always, ..])
                {
                    gear.SetOptionId(slot, GearOption.MakeOptionId(always));
                    gear.SetOptionLevel(slot, (byte)Math.Min(OptionLevel, always.OptionValues.Count));
                }
        return Corner.Of(profile, Rank);
    }
}
