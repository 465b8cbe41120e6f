namespace Game.Features.Boxes.Opening;

/// <summary>
/// Opens a box on a screen of its own. One press opens it, and what is in it comes out piece by piece; the next one shows everything. The
/// sheet tells of one piece: the one that came out last, the best at the end, or the one that is clicked. The player has it all already.
/// </summary>
public sealed class UIRewardBoxOpenPopup : UIPopupActivity
{
    public static readonly IntentKey<int> BOX_ID = new(), PRODUCT_ID = new();
    public static readonly IntentKey<List<GameItemReward>> REWARD_LIST = new();
    public static readonly IntentKey<OnClickAction?> ACTION = new();

    const float PieceTime = 0.5f;

    readonly List<(GameItemReward reward, UICommonRewardIcon_RecyclingScrollListItem icon)> _out = [];
    BoxContents _contents = new([]);
    NewMarks _marks = null!;
    OnClickAction? _endAction;
    Routine? _show;
    GameItemReward? _chosen;
    int _productId;
    bool _isPicture;

    public UILabel title = null!, action = null!;
    /// <summary>Its picture, where there is no box to stand there.</summary>
    public UISprite box = null!;
    public BoxStage stage = null!;

    /// <summary>The light that comes out of it.</summary>
    public SceneObject open = null!, hint = null!;
    public UIGrid grid = null!;
    public UIBoxPiece piece = null!;

    /// <summary>Puts the piece on, and buys the same box once more.</summary>
    public SceneObject wear = null!, again = null!;
    public UIPriceItem againPrice = null!;

    [Runtime] public bool IsOpen { get; private set; }

    ShopBaseData? Repurchase => ShopTable.Instance.Get(_productId) is { UseRepurchase: true } ? ShopPurchaseTable.Instance.GetPurchaseData(_productId) : null;

    public override void OnCreate(Intent it)
    {
        UISponsorExpGetAlert.Wait = true;
        (_contents, _marks, _endAction, _productId) = (new(it.Get(REWARD_LIST)), new(), it.Get(ACTION), it.Get(PRODUCT_ID));
        var row = BoxTable.Instance.GetBoxData(it.Get(BOX_ID));
        title.text = row == null ? "" : StringTable.Instance.GetItem(row.BoxName);
        box.SetSprite(row?.BoxImage);
        _isPicture = !stage.Show(row?.BoxImage);
        box.sceneObject.active = _isPicture;
        piece.Show(row);
        (open.active, wear.active, again.active) = (false, false, false);
        action.SetTextWithId("Popup_Box_Open");
    }

    public override void OnClose()
    {
        StopRoutine(_show);
        UISponsorExpGetAlert.Wait = false;
    }

    /// <summary>The main button, and a press on the box.</summary>
    public void OnTap()
    {
        if (IsOpen)
            Take();
        else if (_show == null)
        {
            Tweens.RestartAll(box.sceneObject);
            stage.Open();
            (open.active, hint.active) = (_isPicture, false);
            action.SetTextWithId("Popup_Box_Skip");
            _show = StartRoutine(Empty());
        }
        else
            OnSkip();
    }

    /// <summary>Everything together, and the best of it.</summary>
    public void OnSkip()
    {
        if (IsOpen)
            return;
        StopRoutine(_show);
        IsOpen = true;
        stage.Open();
        (open.active, hint.active) = (_isPicture, false);
        foreach (var reward in _contents.Stacked.Skip(_out.Count))
            Add(reward);
        Sounds.Play("UI_BoxItem_spread");

        action.SetTextWithId("Popup_RewardConfrim_Button");
        if (_out.Count > 0)
            Choose(_out.MaxBy(one => GameItemTable.Instance.GetGear(one.reward.ID)?.rarity ?? 0).reward);
        again.active = Repurchase != null;
        if (Repurchase is { } product)
            againPrice.SetPrice(product.priceType,
                CommonLogicFunc.CalcRePurchasePrice(ShopManager.SalePrice(SaleEvent_Type.Shop_Box, product.priceAmount),
                ShopTable.Instance.Get(_productId)!.DiscountHandler));
    }

    /// <summary>Into the first place that is free, or in place of the first piece of its kind.</summary>
    public void OnClickWear()
    {
        var boxer = AccountDataManager.UserData!.MainCharacterID;
        if (_chosen == null || GameItemManager.GetGearItemFromSn(_chosen.InventorySN) is not { } gear || UIBoxPiece.PlaceFor(gear, boxer) is not { } place
            || !GameItemManager.CheckGloveCost(gear.sn, place, boxer))
            return;
        GameItemService.EquipGearSlot(boxer, (byte)place, gear.sn, (result, _) =>
        {
            if (result.isSuccess && !isGone)
                Take();
        });
    }

    public void OnClickAgain()
    {
        var product = _productId;
        Take();
        ShopService.RequestPurchaseShopProduct(product, null, packageID: 0, productCount: 1, repurchase: true, customPackIds: null);
    }

    /// <summary>The back key first shows what is in the box.</summary>
    public override void OnBackButton()
    {
        if (IsOpen)
            Take();
        else
            OnSkip();
    }

    void Take()
    {
        UIPopupManager.instance.ClosePopup();
        _endAction?.Invoke();
        OutGameTutorialManager.instance.Check(CheckTimingType.BUTTON_REWARDBOXOPENPOPUP_CLAIMALL);
        UIFacebookConnectPopup.Offer();
    }

    IEnumerator Empty()
    {
        foreach (var reward in _contents.Stacked)
        {
            yield return new WaitFor.RealSeconds(PieceTime);
            Add(reward);
            Choose(reward);
            Sounds.Play(ItemTable.Instance.Get(reward.ID) is { SFX.Length: > 0 } item ? item.SFX : "UI_BoxItem_good");
        }
        yield return new WaitFor.RealSeconds(PieceTime);
        OnSkip();
    }

    void Add(GameItemReward reward)
    {
        if (grid.transform.AttatchObject<UICommonRewardIcon_RecyclingScrollListItem>("prefabs/ui/listitems/BoxRewardIcon") is not { } icon)
            return;
        icon.Set(reward, _marks.IsNew(reward));
        icon.OnClickItem = () => Choose(reward);
        _out.Add((reward, icon));
        grid.Reposition();
    }

    void Choose(GameItemReward reward)
    {
        _chosen = reward;
        foreach (var (other, icon) in _out)
            icon.IsSelected = other == reward;
        wear.active = piece.Show(reward) && IsOpen;
    }
}
