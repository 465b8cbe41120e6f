namespace Game.Features.Boxes.Opening;

/// <summary>
/// Opens a box on a screen of its own. One press opens it, and what is in it comes out piece by piece; the next one shows everything. The
/// sheet tells of one piece: the one that came out last, the best at the end, or the one that is clicked. The player has it all already.
/// </summary>
public abstract class UIBoxOpenPopupBase : UIPopupActivity
{
    public static readonly IntentKey<int> BOX_ID = new(), PRODUCT_ID = new();
    public static readonly IntentKey<List<GameItemReward>> REWARD_LIST = new();
    public static readonly IntentKey<OnClickAction?> ACTION = new();

    const float PieceTime = 0.5f;

    readonly List<(GameItemReward reward, UICommonRewardIcon_ScrollListItem icon)> _out = [];
    NewMarks _marks = null!;
    OnClickAction? _endAction;
    Routine? _playing;
    int _productID;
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
    public UIPriceSale _sale = null!;

    /// <summary>Leads to the sponsors, when one of them is ready for more.</summary>
    public SceneObject _sponsorObject = null!;

    /// <summary>What the player got for things that he had already.</summary>
    public UILabelHelper exchange = null!;

    [Runtime] public bool IsOpen { get; private set; }

    /// <summary>As they come out, and together for the end.</summary>
    [Runtime] protected BoxContents Contents { get; private set; } = new([]);
    [Runtime] protected BoxData? BoxRow { get; private set; }

    /// <summary>The piece that the sheet tells of.</summary>
    [Runtime] protected GameItemReward? Chosen { get; private set; }

    /// <summary>What came in place of doubles, in words with a place for the number.</summary>
    protected virtual (string text, long amount) Exchange => ("", 0);

    ShopBaseData? productItem => ShopTable.Instance.Get(_productID) is { UseRepurchase: true } ? ShopPurchaseTable.Instance.GetPurchaseData(_productID) : null;

    int discountHandler => ShopTable.Instance.Get(_productID)?.DiscountHandler ?? 0;

    public override void OnCreate(Intent it)
    {
        UISponsorExpGetAlert.Wait = true;
        (Contents, _marks, _endAction, _productID) = (new(it.Get(REWARD_LIST)), new(), it.Get(ACTION), it.Get(PRODUCT_ID));
        BoxRow = BoxTable.Instance.GetBoxData(it.Get(BOX_ID));
        title.text = BoxRow == null ? "" : StringTable.Instance.GetItem(BoxRow.BoxName);
        box.SetSprite(BoxRow?.BoxImage);
        _isPicture = !stage.Show(BoxRow?.BoxImage);
        box.sceneObject.active = _isPicture;
        piece.Show(BoxRow);
        if (BoxRow is { BGM.Length: > 0 })
            Sounds.Play(BoxRow.BGM);
        (open.active, wear.active, again.active, exchange.sceneObject.active, _sponsorObject.active) = (false, false, false, false, false);
        _sale.SetSale(0);
        action.SetTextWithId("Popup_Box_Open");
    }

    public override void OnClose()
    {
        StopRoutine(_playing);
        StopRoll();
        UISponsorExpGetAlert.Wait = false;
    }

    /// <summary>The main button, and a press on the box.</summary>
    public void OnTap()
    {
        if (IsOpen)
            OnPopupCancel();
        else if (_playing == null)
            OnNextTapTouchOpenBox();
        else
            OnSkip();
    }

    /// <summary>Everything together, and the best of it.</summary>
    public void OnSkip()
    {
        if (IsOpen)
            return;
        StopRoutine(_playing);
        StopRoll();
        IsOpen = true;
        stage.Open();
        (open.active, hint.active) = (_isPicture, false);
        foreach (var reward in Contents._overlabRewardTotal.Skip(_out.Count))
            Add(reward);
        Sounds.Play("UI_BoxItem_spread");

        action.SetTextWithId("Popup_RewardConfrim_Button");
        if (_out.Count > 0)
            Choose(_out.MaxBy(one => GameItemTable.Instance.GetGear(one.reward.ID)?.rarity ?? 0).reward);
        exchange.sceneObject.active = Exchange.amount > 0;
        if (Exchange is (var text, > 0 and var amount))
            exchange.SetTextWithId(text, [amount]);
        _sponsorObject.active = ContentsUnlock.IsUnlock("Sponsors") && SponsorManager.IsExistSponsorToLevelUp();
        again.active = productItem != null;
        _sale.SetSale(productItem == null ? 0 : discountHandler);
        if (productItem is { } product)
            againPrice.SetPrice(product.priceType, RepurchasePrice(product));
    }

    /// <summary>Once more, for less.</summary>
    public void OnRepurchase()
    {
        if (productItem is not { } product || !UIPopupShortcut.CheckMoney(RepurchasePrice(product), product.priceType))
            return;
        var hasRoom = HasRoom();
        OnPopupCancel();
        if (hasRoom)
            ShopService.RequestPurchaseShopProduct(product.productID, null, packageID: 0, productCount: 1, repurchase: true, customPackIds: null);
    }

    public abstract void OnClickWear();

    public void OnClickSponsorShortcut()
    {
        LogManager.UserAction(NotificationManager.Sponsor.CheckAllSponsorLevelUp() ? LogBase.ActionName.SPONSOR_MAIN_VIEW_EVENT_RENEWAL : LogBase.ActionName.SPONSOR_MAIN_VIEW_EVENT_UNRENEWED);
        OnPopupCancel();
        GameManager.Goto("SponsorManage");
    }

    /// <summary>The back key first shows what is in the box.</summary>
    public override void OnBackButton()
    {
        if (IsOpen)
            OnPopupCancel();
        else
            OnSkip();
    }

    public virtual void OnPopupCancel()
    {
        UIPopupManager.instance.ClosePopup();
        _endAction?.Invoke();
    }

    /// <summary>For the next box of the kind.</summary>
    protected virtual bool HasRoom() => true;

    /// <summary>Tells of a piece on the sheet.</summary>
    /// <returns>It can be put on.</returns>
    protected virtual bool Show(GameItemReward reward) => piece.Show(reward);

    int RepurchasePrice(ShopBaseData product) =>
        CommonLogicFunc.CalcRePurchasePrice(ShopManager.SalePrice(SaleEvent_Type.Shop_Box, product.priceAmount), discountHandler);

    void OnNextTapTouchOpenBox()
    {
        StopRoll();
        Tweens.RestartAll(box.sceneObject);
        stage.Open();
        (open.active, hint.active) = (_isPicture, false);
        action.SetTextWithId("Popup_Box_Skip");
        _playing = StartRoutine(PlayRewards());
    }

    /// <summary>What plays before a closed box.</summary>
    void StopRoll()
    {
        if (BoxRow is { BGM.Length: > 0 })
            Sounds.Stop(BoxRow.BGM);
    }

    IEnumerator PlayRewards()
    {
        for (var i = 0; i < Contents._overlabRewardTotal.Count; i++)
        {
            yield return new WaitFor.RealSeconds(PieceTime);
            DoPlayReward(i);
        }
        yield return new WaitFor.RealSeconds(PieceTime);
        OnSkip();
    }

    void DoPlayReward(int currentIndex)
    {
        var reward = Contents._overlabRewardTotal[currentIndex];
        Add(reward);
        Choose(reward);
        Sounds.Play(ItemTable.Instance.Get(reward.ID) switch
        {
            { SFX.Length: > 0 } item => item.SFX,
            { } => "UI_BoxItem_good",
            null => "Global_UI_Coin_Increase",
        });
    }

    void Add(GameItemReward reward)
    {
        if (grid.transform.AttatchObject<UICommonRewardIcon_ScrollListItem>("prefabs/ui/listitems/BoxRewardIcon") is not { } icon)
            return;
        icon.Set(reward, _marks.IsNew(reward));
        icon.OnClick_SelectEvent = _ =>
        {
            Choose(reward);
            return true;
        };
        _out.Add((reward, icon));
        grid.Reposition();
    }

    void Choose(GameItemReward reward)
    {
        Chosen = reward;
        foreach (var (other, icon) in _out)
            icon.IsSelected = other == reward;
        wear.active = Show(reward) && IsOpen;
    }
}
