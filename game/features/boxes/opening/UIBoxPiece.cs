namespace Game.Features.Boxes.Opening;

/// <summary>The sheet beside an open box: one piece of what came out, and of gear how it compares with what the boxer wears.</summary>
public sealed class UIBoxPiece : SceneComponent
{
    public UILabel pieceName = null!, kind = null!, desc = null!, contents = null!;
    public SceneObject inset = null!, columns = null!;
    public UICommonRewardIcon icon = null!;
    public UILabelHelper against = null!;

    /// <summary>What the piece would make of the boxer's power.</summary>
    public UILabel gain = null!;
    public List<UIChangeRow> rows = [];

    /// <summary>What changes by wearing it.</summary>
    public Color better, worse;

    /// <summary>Where the worn piece has nothing of the kind.</summary>
    const string Nothing = "–";

    GameItemReward? _shown;

    /// <summary>More power by wearing it, or less; 0 for what can't be worn.</summary>
    [Runtime] public long Gain { get; private set; }

    /// <summary>It should take the place of what is worn there. A little of every stat makes a high number, but a grown pair hits harder.</summary>
    [Runtime] public bool IsBetter { get; private set; }

    /// <summary>The place for a piece: where a pair for the same punch is worn, else a free one, else that of the weakest.</summary>
    public static GearSlotType? PlaceFor(GearItem gear, int boxer)
    {
        List<GearSlotType> places = [.. GearPlaces.All.Where(place => GearPlaces.IsFor(place, gear.GearItemData) && GameItemManager.IsOpen(place))];
        if (places.Count == 0)
            return null;

        var rival = places.Find(place => WornAt(place, boxer) is { } worn && GearAdvice.SamePunch(worn, gear));
        var free = places.Find(place => WornAt(place, boxer) == null);
        return rival != default ? rival : free != default ? free : places.MinBy(place => GearAdvice.Levels(WornAt(place, boxer)!));
    }

    /// <summary>0 for what has no grade.</summary>
    public static int RarityOf(GameItemReward reward) => reward.TYPE == RewardTypes.REWARD_BIO ? BioGearTable.Instance.GetBioGear(reward.ID)?.BioGearGrade ?? 0 : ItemOf(reward) switch
    {
        GearItemData gear => gear.rarity,
        CostumeItemData costume => costume.rarity,
        GearMaterialData material => material.RarityValue,
        _ => 0,
    };

    /// <summary>What the box says of itself while it is closed.</summary>
    public void Show(BoxData? box)
    {
        inset.active = false;
        Compare(null);
        pieceName.text = box == null ? "" : StringTable.Instance.GetItem(box.BoxName);
        (kind.text, desc.text) = ("", "");
        contents.text = string.Join('\n', Enumerable.Range(0, 7).Select(group => box?.GetRateGroup(group)).Where(info => info is { isValid: true })
            .Select(info => StringTable.Instance.GetItem(info!.amountId)));
    }

    /// <returns>It is gear that the boxer may wear.</returns>
    public bool Show(GameItemReward reward)
    {
        var item = ItemOf(reward);
        var gear = item is GearItemData ? GameItemManager.GetGearItemFromSn(reward.InventorySN) : null;
        _shown = reward;
        inset.active = true;
        contents.text = "";
        icon.Set(reward, true, true, 1);
        pieceName.text = item == null ? reward.GetName() : StringTable.Instance.GetItem(item.nameID);
        var chip = reward.TYPE == RewardTypes.REWARD_BIO ? BioGearTable.Instance.GetBioGear(reward.ID) : null;
        kind.text = reward.OriginalItemId != 0 ? StringTable.Instance.GetItem("Popup_Box_Double") : GearTexts.Grade(RarityOf(reward));
        desc.text = reward.OriginalItemId != 0 ? "" : gear != null ? WhenToWear(gear) : (item, chip) switch
        {
            (CostumeItemData { CollectionPoint: > 0 and var points }, _) => StringTable.Instance.Format("Popup_CollectionCostumeInfo_CostumeCPValue", points) ?? "",
            (_, { } row) => StringTable.Instance.GetItem(row.BioGearDesc),
            ({ descID.Length: > 0 }, _) => StringTable.Instance.GetItem(item.descID),
            _ => "",
        };
        Compare(gear);
        return gear != null && GameItemManager.CanEquip(gear, AccountDataManager.UserData?.MainCharacterID ?? 0).ok && PlaceFor(gear, AccountDataManager.UserData!.MainCharacterID) != null;
    }

    /// <summary>The piece in full: there the player may keep it from being used up.</summary>
    public void OnClickDetail()
    {
        if (GameItemTable.Instance.GetGear(_shown!.ID) != null && GameItemManager.GetGearItemFromSn(_shown.InventorySN) is { } gear)
            UIPopupShortcut.ShowGearDetailPopup(gear, AccountDataManager.UserData?.MainCharacterID ?? 0);
        else
            UIPopupShortcut.ShowProductDetailInfoPopup(_shown.TYPE, _shown.ID);
    }

    /// <summary>What it makes of the boxer, and each thing that it does beside what the worn one does of the kind.</summary>
    void Compare(GearItem? gear)
    {
        var boxer = AccountDataManager.UserData?.MainCharacterID ?? 0;
        var place = gear == null ? null : PlaceFor(gear, boxer);
        var worn = place == null ? null : WornAt(place.Value, boxer);
        Gain = place != null && AccountDataManager.UserData?.GetCharacterData(boxer) is { } wearer ? GearPower.With(wearer, place.Value, gear!) - GearPower.Of(boxer) : 0;
        IsBetter = place != null && (worn == null || Gain > 0 && GearAdvice.IsBetter(gear!, worn));
        gain.text = Gain == 0 ? "" : StringTable.Instance.Format("Popup_Box_Gain", Gain) ?? "";
        gain.color = Gain > 0 ? better : worse;
        columns.active = worn != null;
        if (worn?.GearItemData is { } row)
            against.SetTextWithId("Popup_Box_Against", [StringTable.Instance.GetItem(row.nameID)]);

        var changes = gear == null ? [] : GearOptionTexts.GetSortOptions(gear);
        for (var i = 0; i < rows.Count; i++)
        {
            if (i >= changes.Count)
            {
                rows[i].Hide();
                continue;
            }

            var (now, then) = (worn?.Options.Find(other => other != null && IsSame(changes[i], other)), changes[i]);
            var value = TextOf(gear!, then, boxer);
            rows[i].Show(GearOptionTexts.GetOptionName(then), worn == null ? value : now == null ? Nothing : TextOf(worn, now, boxer), value);
            rows[i]._then.color = now != null && ValueOf(gear!, then, boxer) < ValueOf(worn!, now, boxer) ? worse : better;
        }
    }

    /// <summary>Empty for what can be worn now.</summary>
    static string WhenToWear(GearItem gear) => PlaceFor(gear, AccountDataManager.UserData?.MainCharacterID ?? 0) != null ? ""
        : StringTable.Instance.Format("Popup_Box_PlaceOpens", GearPlaces.All.Where(place => GearPlaces.IsFor(place, gear.GearItemData)).Min(GearPlaces.OpensAt)) ?? "";

    /// <summary>Of something that the player had already, the thing itself.</summary>
    static GameItemData? ItemOf(GameItemReward reward) => GameItemTable.Instance.GetItemData(reward.OriginalItemId != 0 ? reward.OriginalItemId : reward.ID);

    static GearItem? WornAt(GearSlotType place, int boxer) => AccountDataManager.UserData?.GetCharacterData(boxer)?.GetEquippedGearItem(place);

    static int ValueOf(GearItem gear, GearOption option, int boxer) => option.GetValueFromLevelIndex(gear.GetOptionLevelIndex(option, boxer));

    static bool IsSame(GearOption one, GearOption other) => one.Type == other.Type && one.Param == other.Param;

    /// <summary>A skill has no number: the piece has it or not.</summary>
    static string TextOf(GearItem gear, GearOption option, int boxer) =>
        GearOptionTexts.GetOptionValueString(option, ValueOf(gear, option, boxer)) is { Length: > 0 } text ? text : StringTable.Instance.GetItem("Popup_Box_Has");
}
