namespace Server;

/// <summary>Makes gear with the options that its design can have.</summary>
static class NewGear
{
    public static GearItem Make(int itemId)
    {
        var gear = new GearItem { id = itemId, level = 1 };
        for (var slot = 0; slot < GearItem.OptionCountMax; slot++)
        {
            var group = GearItemTable.Instance.Get(itemId)?.GetOptionGroupId(slot) ?? 0;
            if (GearOptionTable.Instance.GetOptions(group) is not { Count: > 0 } options)
                continue;

            var option = Draw(options);
            gear.SetOptionId(slot, GearOption.MakeOptionId(option));
            if (slot > 0)
                gear.SetOptionLevel(slot, (byte)Random.Shared.Next(1, Math.Clamp(option.OptionValues.Count, 1, byte.MaxValue) + 1));
        }

        return gear;
    }

    /// <summary>The heavier an option weighs, the likelier it comes.</summary>
    static GearOption Draw(List<GearOption> options)
    {
        var left = Random.Shared.Next(Math.Max(1, options.Sum(option => option.OptionWeight)));
        return options.Find(option => (left -= option.OptionWeight) < 0) ?? options[0];
    }
}
