namespace Game.Features.Gear.Pieces;

/// <summary>All options of a piece, one below the other: the main one first, then what never changes, then the others.</summary>
public sealed class UIGearOptionView : SceneComponent
{
    public UIGearOption[] _options = [];

    [Runtime] public IReadOnlyList<UIGearOption> options => _options;

    /// <param name="atMaxLevel">As it will be once it is fully grown.</param>
    public void Set(GearItem gear, int charId, bool atMaxLevel = false, Action<UIGearOption>? onClick = null)
    {
        var shown = GearOptionTexts.GetSortOptions(gear);
        for (var i = 0; i < _options.Length; i++)
        {
            var option = shown.ElementAtOrDefault(i);
            _options[i].Set(option, LevelOf(gear, option, charId, atMaxLevel), onClick);
        }
    }

    /// <summary>What a piece is and what it will be.</summary>
    public void Set(GearItem now, GearItem after, int charId)
    {
        Set(now, charId);
        foreach (var line in _options)
            line.Set(LevelOf(now, line.option, charId, atMaxLevel: false), LevelOf(after, line.option, charId, atMaxLevel: false));
    }

    /// <summary>What a piece can do, beside what the piece could that it was made of.</summary>
    public void Compare(GearItem gear, GearItem? before, int charId)
    {
        Set(gear, charId);
        foreach (var line in _options)
        {
            if (line.option is { } option && before != null)
            {
                var same = before.Options.Find(other => (other?.GroupType, other?.Type, other?.Param) == (option.GroupType, option.Type, option.Param));
                line.ShowBefore(same, LevelOf(before, same, charId, atMaxLevel: false));
            }
        }
    }

    /// <summary>A design that nobody owns, at its last level.</summary>
    public void Set(GearItemData row)
    {
        var main = (GearOptionTable.Instance.GetOptions(row.MainOption_GroupID) ?? []).FirstOrDefault();
        var fixedOne = (GearOptionTable.Instance.GetOptions(row.Option4_GroupID) ?? []).Find(option => option.GroupType == GearOptionGroupType.FIXED);
        for (var i = 0; i < _options.Length; i++)
            _options[i].Set(i == 0 ? main : i == 1 ? fixedOne : null, row.GetMaxLevel());
    }

    static int LevelOf(GearItem gear, GearOption? option, int charId, bool atMaxLevel) =>
        option == null ? 0 : option.GroupType == GearOptionGroupType.MAIN && atMaxLevel ? gear.MaxLevel : gear.GetOptionLevelIndex(option, charId);
}
