namespace Game.Match.Waiting;

/// <summary>A glove of a boxer in full, over his picture: how far it has grown, and all that it can do.</summary>
public sealed class UIOpponentGloveView : SceneComponent
{
    GearItemData? _itemData;

    public UIGloveShopListItem _listItem = null!;
    public UIGloveOptionContainer[] _options = [];
    public UILabel _gloveName = null!, _gloveType = null!;
    public UILabelHelper _gloveLevel = null!;
    public UIScoringNaturalNumber scoringExp = null!;

    /// <param name="mainGlove">It is the one that he boxes with.</param>
    public void Init(int charId, GearItem item, GearItemData itemData, bool mainGlove)
    {
        _itemData = itemData;
        sceneObject.active = true;
        _gloveName.SetTextWithId("Popup_GlovesInfo_GlovesName_Color", StringTable.Instance.GetItem(itemData.nameID));
        _gloveType.text = GearTexts.Kind(itemData);
        _gloveLevel.DoRefresh([item.level, CommonLogicFunc.GetGearCurMaxUpgradeLevel(item)]);

        var most = (int)ConstantTable.Instance[ConstantsType.GloveUpgradeMaxExp];
        scoringExp.Init(item.IsMaxLevel ? most : item.Exp, 0, most);
        _options.OptionUISetting(item, charId);
        _listItem.Init(charId, item, mainGlove ? 0 : null);
    }

    /// <summary>Where such gloves come from.</summary>
    public void OnEquipInfoClick()
    {
        if (_itemData != null)
            UIPopupUtil.ShowCommonPopupWithStringID("Popup_GlovesGainPath_Title", _itemData.acquisitionPath, isOK: true, null);
    }

    public void OnClose() => sceneObject.active = false;
}
