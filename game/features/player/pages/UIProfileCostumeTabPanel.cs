namespace Game.Features.Player.Pages;

/// <summary>What a boxer wears, piece by piece.</summary>
public sealed class UIProfileCostumeTabPanel : UITabActivity
{
    /// <summary>Where a piece shows.</summary>
    public sealed class uiCostumeData
    {
        public CostumeType type;
        public UIProfileCostumeItem item = null!;
    }

    /// <summary>What somebody wears who wears nothing of the kind.</summary>
    readonly Dictionary<CostumeType, int> defaultCostumeIds = [];

    List<CostumeItemData> myCostumeItemDataList = [];
    CostumeType _chosen = CostumeType.HAIR;

    public uiCostumeData[] uiCostumeDataList = [];

    /// <summary>Leads to the dressing room.</summary>
    public SceneObject _costumeShop = null!;
    public UILabelHelper _costumeName = null!, _costumeDesc = null!;

    public override void OnEnterPanel()
    {
        _costumeShop.active = Parcel!.Get(UIProfileDetailPopup.IS_MY_PROFILE);
        myCostumeItemDataList = CharacterBuildUtility.ConvertCostumeItemList(Parcel.Get(UIProfileDetailPopup.COSTUMES));
        defaultCostumeIds[CostumeType.ACC] = (int)ConstantTable.Instance[ConstantsType.DefaultAcc];
        defaultCostumeIds[CostumeType.MUSTACHE] = (int)ConstantTable.Instance[ConstantsType.DefaultMustache];
        defaultCostumeIds[CostumeType.BELT] = (int)ConstantTable.Instance[ConstantsType.DefaultBelt];
        _costumeName.SetTextWithId("Scene_Costum_Base_Description");
        _costumeDesc.Text = "";
        RefreshProfileCostumes();
    }

    public void OnClickCostumeShop() => OutfitPanel.ShowClothes();

    /// <summary>It hides what he would see of himself anyway: a bare chin, or the belt that comes with the trunks.</summary>
    bool isDefaultCostume(CostumeItemData costume) => defaultCostumeIds.TryGetValue(costume.costumeType, out var id) && costume.itemID == id;

    void RefreshProfileCostumes()
    {
        foreach (var place in uiCostumeDataList)
            place.item.Initialization(place.type, myCostumeItemDataList.Find(costume => costume.costumeType == place.type && !isDefaultCostume(costume)), OnSelectedCostume);
        if ((uiCostumeDataList.FirstOrDefault(place => place.type == _chosen) ?? uiCostumeDataList[0]).item.costumeItemData is { } first)
            OnSelectedCostume(first);
    }

    void OnSelectedCostume(CostumeItemData costume)
    {
        _chosen = costume.costumeType;
        foreach (var place in uiCostumeDataList)
            place.item.SetHighlight(place.item.costumeItemData == costume);
        _costumeName.SetTextWithId("Scene_Profile_CostumeTap_SelectCostumeName_Color",
            [StringTable.Instance.GetItem($"Common_Costume_{costume.costumeType}"), StringTable.Instance.GetItem(costume.nameID)]);
        _costumeDesc.SetTextWithId("Scene_Profile_CostumeTap_SelectCostumeDesc_Color", [StringTable.Instance.GetItem(costume.descID)]);
    }
}
