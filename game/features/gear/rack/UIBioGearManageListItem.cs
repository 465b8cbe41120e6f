namespace Game.Features.Gear.Rack;

/// <summary>A chip in a list or on a sheet: its copies against those that the next level takes, who wears it, and a badge once it can grow.</summary>
public sealed class UIBioGearManageListItem : UIBioGearItem
{
    const string COMMON_LABEL_EQUEIPMENT = "Common_Label_Equipment", COMMON_FACE_NAME = "Common_FACE_Name_{0}";

    int _selectedCharacterID;
    Action<UIBioGearItem>? _onClick;

    public UILabel? _name, _equipCharacterNameLabel;
    public UINotificationIcon? _notiIcon;
    public BioGearItemCount? _itemCount;

    /// <summary>The next click, where the player is led to a chip that he can open.</summary>
    public SceneObject? _indicatorObject;

    public void InitBioGear(BioGearItemData gearData, int selectedCharacterID, Action<UIBioGearItem>? onClick)
    {
        (_selectedCharacterID, _onClick) = (selectedCharacterID, onClick);
        sceneObject.name = $"{gearData.BioGearItemID}";
        RefreshBioGear(gearData, true);
        _name?.SetTextWithId(gearData.BioGearName);
        _notiIcon?.Format(gearData.BioGearItemID);
        _notiIcon?.Refresh();
        RefreshEquipLabel();
        RefreshBioGearAmount(gearData);
    }

    void RefreshBioGearAmount(BioGearItemData gearData) => _itemCount?.SetBioGearItemCount(gearData, BioInfoData?.item_level ?? 0, BioInfoData?.item_count ?? 0);

    public override void OnClickItem()
    {
        if (BioGearData is not { } row)
            return;

        NotificationManager.BioGear.ResetKey(row.BioGearItemID);
        _notiIcon?.Refresh();
        _onClick?.Invoke(this);
    }

    protected override void Enabled() => GameItemService.OnGearExchanged += OnGearExchanged;

    protected override void Disabled() => GameItemService.OnGearExchanged -= OnGearExchanged;

    void OnGearExchanged()
    {
        RefreshBioGear(BioGearData, true);
        RefreshEquipLabel();
    }

    void RefreshEquipLabel()
    {
        var wearer = BioInfoData?.equip_character_id ?? BioGearManager.NOT_EQUIP_CHARACTERID;
        _equipCharacterNameLabel?.text = wearer == BioGearManager.NOT_EQUIP_CHARACTERID ? ""
            : StringTable.Instance.GetItem(wearer == _selectedCharacterID ? COMMON_LABEL_EQUEIPMENT : string.Format(CultureInfo.InvariantCulture, COMMON_FACE_NAME, wearer));
    }

    /// <summary>Copies of a chip, and how many its next level takes.</summary>
    public sealed class BioGearItemCount : SceneComponent
    {
        const string MAX_LEVEL_STRINGID = "Scene_EquipManage_ItemCount_Max", ITEM_COUNT_VALUE_STRINGID = "Scene_EquipManage_ItemCount_Value";

        public UILabelHelper _labelLevel = null!;
        public ProgressBar _gearCountProgressBar = null!;

        /// <summary>Seen while there are enough.</summary>
        public SceneObject _progressBarMaxValueBackGround = null!;

        public void SetBioGearItemCount(BioGearItemData geardata, int gearLevel, int gearCount)
        {
            var required = BioGearManager.GetRequiredBioGearCount(geardata.UpgradeKey, gearLevel);
            var isTop = required < 0;
            SetGearCountProgressBar(isTop ? 0 : gearCount, isTop ? 0 : required);

            // More copies than all further levels take are of no use.
            if (isTop)
                _labelLevel.SetTextWithId(MAX_LEVEL_STRINGID);
            else
                _labelLevel.SetTextWithId(ITEM_COUNT_VALUE_STRINGID, [Math.Min(gearCount, BioGearManager.GetRequiredMaxLevelBioGearAmount(geardata, gearLevel)), required]);
        }

        /// <param name="required">0 where no level is left.</param>
        void SetGearCountProgressBar(int gearCount, int required)
        {
            _progressBarMaxValueBackGround.active = required > 0 && gearCount >= required;
            _gearCountProgressBar.value = required == 0 ? 0 : Math.Min(1, gearCount / (float)required);
        }
    }
}
