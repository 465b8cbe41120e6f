namespace Server;

/// <summary>Makes gear with the options that its design can have.</summary>
static class NewGear
{
    /// <param name="luck">For gear that shall come out the same each time.</param>
    public static GearItem Make(int itemId, Random? luck = null)
    {
        luck ??= Chance.Source;
        var gear = new GearItem { id = itemId, level = 1 };
        for (var slot = 0; slot < GearItem.OptionCountMax; slot++)
        {
            var group = GearItemTable.Instance.Get(itemId)?.GetOptionGroupId(slot) ?? 0;
            if (GearOptionTable.Instance.GetOptions(group) is not { Count: > 0 } options)
                continue;

            var option = luck.Draw(options, option => option.OptionWeight) ?? options[0];
            gear.SetOptionId(slot, GearOption.MakeOptionId(option));
            if (slot > 0)
                gear.SetOptionLevel(slot, (byte)luck.Next(1, Math.Clamp(option.OptionValues.Count, 1, byte.MaxValue) + 1));
        }

        return gear;
    }
}
