namespace Game.Features.Matches.Ranker;

/// <summary>The rankers around the player's place whom he can challenge today: he picks one of them. Further challenges can be bought.</summary>
public sealed class UIGroupMatchPopup : UIPopupActivity
{
    const string NAME = "GroupMatchPopup";

    /// <summary>In the order of the group.</summary>
    public UIGroupMatchTarget[] targets = [];
    public UILabelHelper challenges = null!;

    /// <summary>Some of them the club has added.</summary>
    public SceneObject ofClub = null!;
    public UIPriceItem purchase = null!;
    public UICustomButton fight = null!;

    /// <summary>All were challenged already.</summary>
    public SceneObject nobody = null!;

    static DivisionLeagueManager League => DivisionLeagueManager.instance;

    static int Points => AccountDataManager.WealthData?.rankerMatchPoint ?? 0;

    static int Product => GameCustomTable.Instance.GetRankerMatchChargeProductID();

    public static void Show()
    {
        LogManager.UserAction(LogBase.ActionName.GROUPMATCH_BUTTON);
        if (DisableObjectManager.instance.CanOpen("GroupMatch"))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var rankers = NearPlayer().Take(targets.Length).OrderBy(row => row.Tierrank).ToList();
        for (var i = 0; i < targets.Length; i++)
            targets[i].Init(i, rankers.ElementAtOrDefault(i), OnSelect);
        nobody.active = rankers.Count == 0;
        foreach (var target in targets)
        {
            target.ReadyEnter();
            target.PlayEnter();
        }
        targets[0].OnSelectChange();
        InitRankMatchUI();
    }

    public void OnClickFight()
    {
        if (Array.Find(targets, target => target.Selected) is not { } target)
            return;

        LogManager.UserAction(LogBase.ActionName.GROUPMATCH_START);
        OnCancel();
        RankerMatchFightMode.Challenge(target.MemberIdx);
    }

    public void OnPurchaseRankMatchPoint() => Recharge(() =>
    {
        if (!isGone)
            InitRankMatchUI();
    });

    /// <summary>One more challenge for money, as often as a day allows.</summary>
    /// <param name="onBought">Shows how many there are now.</param>
    public static void Recharge(Action onBought)
    {
        var most = GameCustomTable.Instance.GetRankerMatchPointUseMax();
        if (AccountDataManager.UserData?.rankerMatchUseCount >= most)
            UIPopupUtil.ShowCommonPopup(Text("Popup_RankerMatchChanceRechargeImpossible_Title"), Text("Popup_RankerMatchChanceRechargeImpossible_Desc", most), eCommonPopupType.OK);
        else if (ShopItemTable.Instance.Get(Product) is { } row)
            UIPopupUtil.ShowPopup("CommonReaffirmedPopup", new()
            {
                { UICommonReaffirmedPopup.ReaffirmedType, eReaffirmedType.RankMatchPointCharge }, { UICommonReaffirmedPopup.PRODUCT_ID, Product },
                { UICommonReaffirmedPopup.COST, row.priceAmount },
                { UICommonReaffirmedPopup.ResourceType, RewardTypes.IsCash(row.priceType) ? eResourceType.Diamond : eResourceType.Gold },
                { ON_OK, (OnClickAction)(() => Purchase(onBought)) },
            });
    }

    static void Purchase(Action onBought) => GameItemService.RequestUseItemByCash(Product, 1, (result, _) =>
    {
        if (!result.isSuccess)
        {
            UIPopupShortcut.CreateServerRequestFailed(result);
            return;
        }

        onBought();
        UIPopupUtil.ShowCommonPopup(
            Text("Popup_RankerMatchChanceRechargeEnd_Title"), Text("Popup_RankerMatchChanceRechargeEnd_Desc", ShopItemTable.Instance.Get(Product)?.itemCount), eCommonPopupType.OK);
    });

    void InitRankMatchUI()
    {
        challenges.DoRefresh([Points]);
        ofClub.active = SubscriptionManager.GroupMatchExtraRechargeCount > 0;
        var row = ShopItemTable.Instance.Get(Product);
        purchase.sceneObject.active = row != null;
        if (row != null)
            purchase.SetPrice(row.priceType, row.priceAmount);
        fight.isEnabled = Points > 0 && !nobody.active;
        fight.SetDisableToastStringID(nobody.active ? "Popup_GroupMatch_Nobody" : "FeedbackToast_RankerMatch_NoPoint");
    }

    void OnSelect(int index)
    {
        foreach (var target in targets)
            target.ShowSelected(index);
    }

    static IEnumerable<DivisionRankingProfileData> NearPlayer() => League.curRanking is { } ranking
        ? Enumerable.Range(0, ranking.Count).Select(place => ranking[place]!).Where(CanChallenge).OrderBy(row => Math.Abs(row.Tierrank - ranking.MyRank))
        : [];

    static bool CanChallenge(DivisionRankingProfileData row)
    {
        var (maxUp, maxDown) = UIChampionRankingTab.RankerMatchRange(League.curRanking?.MyRank ?? 0, League.curRanking?.Count ?? 0);
        return row.MEMBER_IDX != GameService.memberIdx && row.Tierrank >= maxUp && row.Tierrank <= maxDown
            && UIChampionRankingTab.GetRankerMatchObstacle(DivisionLeagueManager.TranslateRankingProfile(row.Tierrank, row)) == null;
    }

    static string Text(string key, params object?[] values) => StringTable.Instance.Format(key, values) ?? "";
}

/// <summary>How many rankers can still be challenged today, and the way to them.</summary>
public sealed class UIRankMatchShortcut : SceneComponent
{
    public UILabelHelper points = null!;

    public void Refresh() => points.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);

    public void OnClick() => UIGroupMatchPopup.Show();
}
