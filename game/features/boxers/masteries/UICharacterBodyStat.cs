namespace Game.Features.Boxers.Masteries;

/// <summary>How hard and fast a boxer's body punches, and what breath it saves: by nature, and with his masteries.</summary>
public sealed class UICharacterBodyStat : SceneComponent
{
    public CharacterBodyStatData[] _characterBodyStatDataList = [];

    Dictionary<CostumeItemOption, CharacterBodyStatData> _characterBodyStatDict => field ??= _characterBodyStatDataList.ToDictionary(row => row._costumeBodyStatOption);

    /// <param name="tried">A mastery that counts as if he used it.</param>
    public void SetStatUI(int characterID, CharacterMasteryData? tried = null)
    {
        var options = CostumeItemTable.Instance.GetCostumeOptionElemList(CostumeItemTable.Instance.Get(characterID)?.optionID ?? 0) ?? [];
        var masteries = CharacterMasteryManager.instance.GetMasteryBodyStat(characterID, tried);
        foreach (var (place, option) in options.Index())
            _characterBodyStatDict.GetValueOrDefault(option.TypeID)?.SetBodyStat(option.ValueParam, masteries?.ElementAtOrDefault(place) ?? 0);
    }
}

/// <summary>One thing that his body is good for.</summary>
public sealed class CharacterBodyStatData : SceneComponent
{
    const string STAT_LABEL_DEFAULT = "Scene_CharacterEmploy_LabelMastery_Default", STAT_LABEL_DMG = "Scene_CharacterEmploy_LabelMastery_Dmg{0}",
        STAT_LABEL_SPEED = "Scene_CharacterEmploy_LabelMastery_Speed{0}", STAT_LABEL_STAMINA = "Scene_CharacterEmploy_LabelMastery_Stamina{0}";

    /// <summary>Ends the key of a text that speaks of less.</summary>
    const int STAT_DECREASE = 2;

    public CostumeItemOption _costumeBodyStatOption;
    public UILabel _defaultStatLabel = null!, _addStatLabel = null!;

    /// <param name="increaseStat">By masteries.</param>
    public void SetBodyStat(float defaultStat, float increaseStat)
    {
        var key = _costumeBodyStatOption switch
        {
            CostumeItemOption.INCREASE_DAMAGE => STAT_LABEL_DMG,
            CostumeItemOption.INCREASE_SPEED => STAT_LABEL_SPEED,
            _ => STAT_LABEL_STAMINA,
        };
        _defaultStatLabel.text = $"{(defaultStat > 0 ? "+" : "")}{defaultStat.ToString("0.#", CultureInfo.InvariantCulture)} %";
        key = key.Replace("{0}", increaseStat < 0 ? $"{STAT_DECREASE}" : "", StringComparison.Ordinal);
        _addStatLabel.text = increaseStat == 0 ? StringTable.Instance.GetItem(STAT_LABEL_DEFAULT)
            : StringTable.Instance.Format(key, Math.Abs(increaseStat).ToString("0.#", CultureInfo.InvariantCulture)) ?? "";
    }
}
