namespace Server;

/// <summary>Makes gear with the options that its design can have, and draws them anew.</summary>
static class NewGear
{
    /// <param name="luck">For gear that shall come out the same each time.</param>
    public static GearItem Make(int itemId, Random? luck = null)
    {
        var gear = new GearItem { id = itemId, level = 1 };
        for (var slot = 0; slot < GearItem.OptionCountMax; slot++)
            DrawOption(gear, slot, luck);
        return gear;
    }

    /// <summary>Puts another option into a slot, one that the piece has nowhere yet. The heavier one weighs, the likelier it comes.</summary>
    public static void DrawOption(GearItem gear, int slot, Random? luck = null)
    {
        var free = (GearOptionTable.Instance.GetOptions(gear.GearItemData?.GetOptionGroupId(slot) ?? 0) ?? [])
            .FindAll(option => !gear.Options.Exists(other => other != null && other.EqualType(option)));
        if ((luck ?? Chance.Source).ChoiceOne(free, option => option.OptionWeight) is not { } drawn)
            return;

        gear.SetOptionId(slot, GearOption.MakeOptionId(drawn));
        gear.SetOptionLevel(slot, 0);
        if (slot > 0)
            DrawLevel(gear, slot, luck);
    }

    /// <summary>Another value for the option of a slot: whoever pays for a new one doesn't get the old one again.</summary>
    public static void DrawLevel(GearItem gear, int slot, Random? luck = null)
    {
        var old = gear.GetOptionLevelIndex(gear.Options[slot]);
        List<int> levels = [.. Enumerable.Range(1, Math.Clamp(gear.Options[slot]?.OptionValues.Count ?? 0, 1, byte.MaxValue)).Where(level => level != old)];
        if (levels.Count > 0)
            gear.SetOptionLevel(slot, (byte)levels[(luck ?? Chance.Source).Next(levels.Count)]);
    }

    /// <summary>Gear that comes out of other gear keeps what that could do. Slots that it did not have yet keep what was drawn.</summary>
    public static void Inherit(GearItem gear, GearItem old)
    {
        gear.ChangedId = old.ChangedId;
        gear.SetLocks(old.LockList);
        for (var slot = 1; slot < GearItem.OptionCountMax; slot++)
        {
            // A mega punch never gets weaker either.
            if (gear.Options[slot] is { GroupType: GearOptionGroupType.FIXED } always)
                gear.SetOptionLevel(slot, Math.Max(gear.GetOptionLevel(slot), LevelOf(old, always)));
            if (old.Options[slot]?.GroupType != GearOptionGroupType.SUB || gear.GearItemData?.GetOptionGroupId(slot) is null or <= 0)
                continue;

            gear.SetOptionId(slot, old.GetOptionId(slot));
            gear.SetOptionLevel(slot, old.GetOptionLevel(slot));
        }

        // What was drawn for a new slot may have come along in an old one.
        for (var slot = 1; slot < GearItem.OptionCountMax; slot++)
            if (old.Options[slot]?.GroupType != GearOptionGroupType.SUB && gear.Options[slot] is { } drawn && gear.Options.Count(other => other?.EqualType(drawn) == true) > 1)
                DrawOption(gear, slot);

        gear.SetLocks(old.LockList);

        static byte LevelOf(GearItem gear, GearOption option) =>
            gear.Options.FindIndex(other => other?.GroupType == option.GroupType && other.Param == option.Param) is >= 0 and var slot ? gear.GetOptionLevel(slot) : (byte)0;
    }
}
