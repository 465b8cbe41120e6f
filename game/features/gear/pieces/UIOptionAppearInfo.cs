namespace Game.Features.Gear.Pieces;

/// <summary>Between which grades an option comes, while luck has not decided yet.</summary>
public sealed class UIOptionAppearInfo : SceneComponent
{
    public UISprite _startGradeSprite = null!, _endGradeSprite = null!;

    /// <summary>The same as numbers.</summary>
    public UILabel _startGrade = null!, _endGrade = null!;

    /// <param name="option">Any of those that may come.</param>
    public void Init(GearOption option)
    {
        List<GearOption> options = [.. (GearOptionTable.Instance.GetOptions(option.OptionGroupID) ?? []).Where(other => other.GroupType == option.GroupType)];
        if (options.Count == 0)
            return;

        var (minRarity, maxRarity) = GetRarityMinMax(options);
        Show(_startGradeSprite, _startGrade, minRarity);
        Show(_endGradeSprite, _endGrade, maxRarity);
    }

    static (int minRarity, int maxRarity) GetRarityMinMax(List<GearOption> options) => (options.Min(option => option.Rarity), options.Max(option => option.Rarity));

    static void Show(UISprite sprite, UILabel number, int grade)
    {
        sprite.spriteName = GearOptionTexts.GetRarityIconName(Math.Clamp(grade, 1, (int)Rarity.Legendary));
        number.text = $"{grade}";
    }
}
