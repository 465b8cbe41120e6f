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

    public static async Task<int> Tell(int grade, int times, string sets)
    {
        var bouts = await Helpers.Ask<Fought>(times * sets.Split(',').Length, "--sets", $"{grade}", $"{times}", sets);
        foreach (var set in bouts.GroupBy(bout => bout.Set))
            Console.WriteLine($"{set.Key,-20}{100 * set.Count(bout => bout.Wins) / set.Count(),3} % of {set.Count()}");
        return bouts.Count > 0 ? 0 : 1;
    }

    public static void Play(string folder, int share, int of, int grade, int times, string sets)
    {
        Helpers.LoadTables(folder);
        var plain = new[] { Glove(Quarry, 1, grade), Glove(Orchard, 2, grade), Glove(Quarry, 3, grade) };
        var bouts = GearSetTable.Items.Values.Where(set => sets.Split(',').Contains($"{set.ID}")).SelectMany(set => Enumerable.Range(1, times).Select(seed => (set, seed)));
        foreach (var (set, seed) in bouts.Where((_, n) => n % of == share))
        {
            var isBlue = seed % 2 == 0;
            int[] whole = [.. new[] { TargetCategory.Jab, TargetCategory.Hook, TargetCategory.Uppercut }.Select(punch => set.GetTargetItems(punch)![grade - 1])];
            var it = BoutRun.Play(folder, seed, Wearing(isBlue ? whole : plain, grade, 1), Wearing(isBlue ? plain : whole, grade, 2));
            Helpers.Answer(new Fought(StringTable.Instance.GetItem(set.NameId), it.PlayerWins == isBlue));
        }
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
