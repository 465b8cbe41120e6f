namespace Game.Features.Gear.Rack;

/// <summary>What a piece of gear does: each of its options with its worth, and more of the one that is touched.</summary>
public sealed class UIGearRackDetail : SceneComponent
{
    public UILabel _name = null!, _hint = null!;
    public GearOptionLine[] _options = [];
    public SceneObject _wear = null!, _takeOff = null!, _main = null!;

    /// <summary>Shows the mega punch that these gloves bring.</summary>
    public SceneObject _watch = null!;
    Intent? _preview;

    public void Show(GearItem? gear, int charId, bool isWorn)
    {
        sceneObject.active = gear != null;
        if (gear is not { GearItemData: { } row })
            return;

        _name.SetTextWithId("Scene_Gear_NameAndLevel", StringTable.Instance.GetItem(row.nameID), gear.GetTotalLevel(charId));
        _hint.SetTextWithId(row.descID);
        var isMain = AccountDataManager.UserData?.GetCharacterData(charId)?.IsMainGear(gear.sn) ?? false;
        (_wear.active, _takeOff.active, _main.active) = (!isWorn, isWorn && !isMain, isMain);

        var options = GearOptionTexts.GetSortOptions(gear);
        _preview = options.Find(option => option.Type == GearOptionType.MEGAPUNCH_SKILL) is { } punch ? MegaPunchPreviewMode.CreateContext(int.TryParse(punch.Param, CultureInfo.InvariantCulture, out var id) ? id : 0, row.partsName) : null;
        _watch.active = _preview != null;
        for (var i = 0; i < _options.Length; i++)
            _options[i].Show(options.ElementAtOrDefault(i) is { } option ? (option, gear.GetOptionLevelIndex(option, charId)) : null, Explain);
    }

    public void OnClickWatch() => GameManager.Goto(GameSceneType.MegaPunchPreview, _preview);

    void Explain(string text)
    {
        if (text.Length > 0)
            _hint.text = text;
    }
}

/// <summary>One option of a piece of gear.</summary>
public sealed class GearOptionLine : SceneComponent
{
    Action? _onClick;

    public UILabel _name = null!, _value = null!;

    public void Show((GearOption option, int level)? shown, Action<string> explain)
    {
        sceneObject.active = shown != null;
        if (shown is not var (option, level))
            return;

        _name.text = GearOptionTexts.GetOptionName(option);
        _value.text = GearOptionTexts.GetOptionValueString(option, option.GetValueFromLevelIndex(level));
        _onClick = () => explain(GearOptionTexts.GetToolTipDesc(option, level));
    }

    public void OnClickOption() => _onClick?.Invoke();
}
