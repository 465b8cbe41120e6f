namespace Game.Features.Gear.Gloves;

/// <summary>Fills a column of places for options from one piece: the main option first.</summary>
public static class GearOptionExtension
{
    /// <summary>What the piece can do, and when the places open that it lacks.</summary>
    /// <param name="skipped">So many options stand elsewhere.</param>
    public static void OptionUISetting(this IReadOnlyList<UIGloveOptionContainer> rows, GearItem glove, int charId, int skipped = 0) =>
        Fill(rows, glove, (row, option) => row.Set(option, LevelOf(glove, option, charId)), skipped);

    /// <summary>The same, with what it was before the piece grew.</summary>
    public static void OptionUICompareSetting(this IReadOnlyList<UIGloveOptionContainer> rows, GearItem before, GearItem glove, int charId) =>
        Fill(rows, glove, (row, option) =>
        {
            var prevLevel = before.Options.Find(other => other?.ID == option.ID) is { } targetOption ? LevelOf(before, targetOption, charId) : 0;
            row.Set(option, LevelOf(glove, option, charId), prevLevel);
        });

    /// <summary>A design at its last level, and what luck may add to it.</summary>
    public static void OptionUIMaxLevelSetting(this IReadOnlyList<UIGloveOptionContainer> rows, GearItemData design)
    {
        var certain = UIGearOptionContainer.GetGearOptions(design);
        List<GearOption> open = [.. UIGearOptionContainer.GetSubOptionGroups(design).SelectMany(group => Enumerable.Repeat(group.option, group.count))];
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].sceneObject.active = i < certain.Count + open.Count;
            if (i < certain.Count)
                rows[i].Set(certain[i], design.GetMaxLevel());
            else if (i < certain.Count + open.Count)
                rows[i].Set(open[i - certain.Count]);
        }
    }

    static void Fill(IReadOnlyList<UIGloveOptionContainer> rows, GearItem glove, Action<UIGloveOptionContainer, GearOption> show, int skipped = 0)
    {
        List<GearOption> shown = [.. GearOptionTexts.GetSortOptions(glove).Skip(skipped)];
        var locked = glove.GearItemData is { } design ? UIGearOptionContainer.GetUnlockLevels(design) : [];
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].sceneObject.active = i < shown.Count + locked.Count;
            if (i < shown.Count)
                show(rows[i], shown[i]);
            else if (i < shown.Count + locked.Count)
                rows[i].Set(locked[i - shown.Count]);
        }
    }

    static int LevelOf(GearItem glove, GearOption option, int charId) => glove.GetOptionLevelIndex(option, charId);
}
