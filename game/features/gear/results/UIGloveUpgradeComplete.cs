namespace Game.Features.Gear.Results;

/// <summary>A piece has grown by some levels: what it can do now beside what it could before.</summary>
public sealed class UIGloveUpgradeComplete : GloveActionResult
{
    public const string NAME = "GearUpgradeCompletePopup";

    /// <summary>The piece as it was, and how much experience went into it.</summary>
    static readonly IntentKey<GearItem> PREV_ITEM = new();
    static readonly IntentKey<int> EXP = new();

    public UIGearListItem _gearItem = null!;
    public UILabel _name = null!;
    public UILabelHelper _beforeLevel = null!, _textLevel = null!, _completeExpLabel = null!;

    /// <summary>Seen at the top level.</summary>
    public SceneObject _objMax = null!;
    public UIGloveOptionContainer[] _options = [];

    /// <param name="used">Went into it; none where a level takes no gear.</param>
    /// <param name="onOK">Called once the player has seen it.</param>
    public static void Show(GearItem before, GearItem gear, int exp, GearItem? used, OnClickAction? onOK = null) =>
        UIPopupUtil.ShowPopup(NAME, new() { { MAIN_GLOVE, gear }, { SUB_GLOVE, used }, { PREV_ITEM, before }, { EXP, exp }, { ON_OK, onOK } });

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        if (it.Get(MAIN_GLOVE) is not { GearItemData: { } row } gear || it.Get(PREV_ITEM) is not { } before)
        {
            OnCancel();
            return;
        }

        _gearItem.Init(gear, GearBoxer.Id, 1, showWearer: true, null);
        _name.SetTextWithId(row.nameID);
        _beforeLevel.DoRefresh([before.level]);
        _textLevel.DoRefresh([gear.level]);
        _completeExpLabel.DoRefresh([it.Get(EXP)]);
        _completeExpLabel.sceneObject.active = it.Get(EXP) > 0 && !gear.IsMaxLevel;
        _objMax.active = gear.IsMaxLevel;
        _options.OptionUICompareSetting(before, gear, GearBoxer.Id);
    }

    /// <summary>However it is closed, the player has seen it.</summary>
    public override void OnCancel() => OnOK();

    protected override GearItem? BeforeOf(Intent it) => it.Get(PREV_ITEM);
}
