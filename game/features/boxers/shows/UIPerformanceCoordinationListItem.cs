namespace Game.Features.Boxers.Shows;

/// <summary>One show item in a list.</summary>
public sealed class UIPerformanceCoordinationListItem : SceneComponent
{
    Action<ViewModel>? _onClick;

    public SceneObject _equiped = null!, _locked = null!;
    public UIPerformanceItem _performanceItem = null!;
    public UINotificationIcon _newMark = null!;
    public UILabel _title = null!, _desc = null!;

    [Runtime] public ViewModel? Item { get; private set; }

    public void Set(ViewModel? item, Action<ViewModel> onClick)
    {
        (Item, _onClick) = (item, onClick);
        if (item == null)
            return;

        sceneObject.name = $"{item.ItemID}";
        _performanceItem.Set(item);
        _title.SetTextWithId(item.NameKey);
        _desc.text = item.Desc;
        _locked.active = !item.IsOwned;
        _equiped.active = item.IsEquiped;
        _newMark.Format(item.ItemMotionType, item.ItemID);
        _newMark.Refresh();
    }

    public void OnClickSelect()
    {
        if (Item is { } item)
            _onClick?.Invoke(item);
    }

    /// <summary>What screens know of a show item.</summary>
    public sealed class ViewModel
    {
        /// <summary>Nothing of a kind: what every boxer does by himself.</summary>
        public ViewModel(MotionType type)
        {
            var kind = type switch
            {
                MotionType.VICTORY => "VictoryMotion",
                MotionType.PROVOKE => "ProvokeMotion",
                MotionType.RAGE => "RageEffect",
                _ => "GloveCostume",
            };
            (ItemMotionType, NameKey, DescKey) = (type, $"Common_{kind}Name_DefaultItem", $"Common_{kind}Desc_DefaultItem");
            (IsOwned, IsShow, ItemIconImage) = (true, true, PerformanceCoordinationManager.Instance.GetItemIconName(type, 0));
            ResourceName = type switch
            {
                MotionType.VICTORY => "Victory",
                MotionType.PROVOKE => "Provoke",
                _ => "",
            };
        }

        public ViewModel(MotionType type, ShowItemData row, string icon, string resource)
        {
            ItemMotionType = type;
            ItemID = row.ItemID;
            IsShow = row.Show;
            Order = row.Order;
            NameKey = row.Name;
            DescKey = row.Desc;
            (ItemIconImage, ResourceName) = (icon, resource);
            if (row is GloveCostumeData gloves && GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID.GetValueOrDefault(gloves.UniqueUpgradeID) is [var design, ..])
                BrandType = MainOptionType2GearBrandType(design.mainOptionType);
        }

        /// <summary>0 for what every boxer has.</summary>
        public int ItemID { get; }

        public MotionType ItemMotionType { get; }

        public string NameKey { get; }

        public string DescKey { get; }

        /// <summary>A look speaks of its gloves.</summary>
        public string Desc => StringTable.Instance.Format(DescKey, StringTable.Instance.GetItem(NameKey)) ?? "";

        public string ItemIconImage { get; }

        public string ItemIconDesc => PerformanceCoordinationManager.GetIconDesc(ItemMotionType);

        /// <summary>A clip, an effect or a part, by the kind.</summary>
        public string ResourceName { get; } = "";

        public int Order { get; }

        /// <summary>Listed also for players who lack it.</summary>
        public bool IsShow { get; }

        public bool IsOwned { get; set; }

        /// <summary>On the boxer of the present screen.</summary>
        public bool IsEquiped { get; set; }

        /// <summary>Whose gloves the look belongs to.</summary>
        public GearBrandType BrandType { get; } = GearBrandType.None;

        public bool IS_SHOW => IsShow || IsOwned;

        public static GearBrandType MainOptionType2GearBrandType(MainOptionType type) =>
            type is >= 0 and <= (MainOptionType)GearBrandType.UppercutBrand ? (GearBrandType)type : GearBrandType.None;

        /// <summary>The boxer tries it on.</summary>
        public void Preview(Character boxer)
        {
            switch (ItemMotionType)
            {
                case MotionType.RAGE:
                    boxer.PlayEffect(ItemID, ResourceName);
                    break;
                case MotionType.GLOVE_COSTUME:
                    AttachGloveParts(boxer);
                    break;
                case MotionType.PROVOKE:
                    boxer.PlayOnce(ResourceName);
                    break;
                default:
                    boxer.Idle(ResourceName);
                    break;
            }
        }

        /// <summary>He is again as he was.</summary>
        public void EndPreview(Character boxer)
        {
            if (ItemMotionType == MotionType.RAGE)
                boxer.StopEffect(ItemID);
            else if (ItemMotionType == MotionType.GLOVE_COSTUME)
                DetachGloveParts(boxer);
            else
                boxer.Idle(UIAvatarDecoItemListPanel.Standing);
        }

        void AttachGloveParts(Character boxer) => Dress(boxer, ItemID);

        /// <summary>What he really wears.</summary>
        static void DetachGloveParts(Character boxer) => Dress(boxer, boxer.characterData?.GLOVE_COSTUME_ITEM_ID ?? 0);

        static void Dress(Character boxer, int gloves)
        {
            if (boxer.characterData is { } data)
                new CharacterApplyDataBuilder().SetGearItems(data).SetCostumeGlove(gloves).Build(boxer);
        }
    }
}
