namespace Game.Features.Gear.Pieces;

/// <summary>What a piece of gear can do, while one points at it.</summary>
public sealed class UIGearTooltip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UIGearTooltip";

    static UIGearTooltip? _instance;

    public UILabel _name = null!, _level = null!, _options = null!;
    public TooltipBox box = null!;

    /// <param name="gear">Of whichever boxer.</param>
    public static void Show(SceneObject target, GearItem gear, int charId)
    {
        Hide();
        _instance = ScreenRoot.all.FirstOrDefault() is { } screen ? screen.transform.AttatchObject<UIGearTooltip>(Template) : null;
        _instance?.SetUIData(target, gear, charId);
    }

    public static void Hide() => _instance.OrNull()?.sceneObject.Destroy();

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;

    void SetUIData(SceneObject target, GearItem gear, int charId)
    {
        if (gear.GearItemData is not { } row)
        {
            sceneObject.active = false;
            return;
        }

        _name.SetTextWithId(row.nameID);
        _level.text = $"{GearTexts.Grade(row.rarity)} · {StringTable.Instance.Format("Scene_Gear_LevelOf", gear.GetTotalLevel(charId), gear.MaxLevel)}";
        _options.text = string.Join('\n', GearOptionTexts.GetSortOptions(gear).Select(option =>
            $"{GearOptionTexts.GetOptionName(option)} {GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(gear.GetOptionLevelIndex(option, charId)))}"));
        box.Place(target.transform.position, above: 48);
    }
}
