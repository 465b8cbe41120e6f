namespace Game.Features.Gear.Gloves;

/// <summary>A piece that somebody wears or that is about to change, in full: how far it has grown, and all that it can do.</summary>
public sealed class UIGloveDetailPopup : UIPopupActivity
{
    public static readonly IntentKey<GearItem> ITEM = new();

    /// <summary>In place of a piece.</summary>
    public static readonly IntentKey<GearItemData> ITEM_DATA = new();

    public static readonly IntentKey<int> CHARACTER_ID = new();

    int _selectedCharacterId;
    GearItem? gloveItem;

    public UIGloveShopListItem gloveUI = null!;
    public UILabel popupTitle = null!, gloveType = null!;
    public UILabelHelper txtCurLevel = null!, txtMaxLevel = null!, _exp = null!;
    public ProgressBar scoring = null!;

    /// <summary>The main option first.</summary>
    public UIGloveOptionContainer[] _options = [];

    /// <param name="charId">Who wears it.</param>
    public static void Show(GearItem gear, int charId) => UIPopupUtil.ShowPopup("UIGloveDetailPopup", new() { { ITEM, gear }, { CHARACTER_ID, charId } });

    public static void Show(GearItemData row) => UIPopupUtil.ShowPopup("UIGloveDetailPopup", new() { { ITEM_DATA, row } });

    public override void OnCreate(Intent it)
    {
        (gloveItem, _selectedCharacterId) = (it.Get(ITEM), it.Get(CHARACTER_ID));
        if ((gloveItem?.GearItemData ?? it.Get(ITEM_DATA)) is not { } gearData)
        {
            OnCancel();
            return;
        }

        popupTitle.SetTextWithId(gearData.nameID);
        gloveType.text = GearTexts.Kind(gearData);
        txtMaxLevel.DoRefresh([gearData.GetMaxLevel()]);
        if (gloveItem == null)
            SetDefaultGloveInfo(gearData);
        else
            SetGloveInfo(gloveItem);
    }

    public override void OnClose()
    {
    }

    /// <summary>A design, as it is at its last level.</summary>
    void SetDefaultGloveInfo(GearItemData gearData)
    {
        gloveUI.Init(_selectedCharacterId, gearData, isShowNotOwn: true);
        (txtCurLevel.sceneObject.active, _exp.sceneObject.active, scoring.sceneObject.active) = (false, false, false);
        _options.OptionUIMaxLevelSetting(gearData);
    }

    void SetGloveInfo(GearItem glove)
    {
        var most = (int)ConstantTable.Instance[ConstantsType.GloveUpgradeMaxExp];
        var exp = glove.IsMaxLevel ? most : glove.Exp;
        gloveUI.Init(_selectedCharacterId, glove, slotIdx: null);
        txtCurLevel.DoRefresh([glove.level]);
        _exp.DoRefresh([exp, most]);
        scoring.value = exp / (float)most;
        _options.OptionUISetting(glove, _selectedCharacterId);
    }
}
