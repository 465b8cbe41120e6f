/*
 * Lets the player pick one nearby ranker from a fixed set of slots and start a match against him
 * while he has points left. Opening the popup fills the slots from the league's current ranking. A
 * clicked slot reports its index through a callback, and the popup passes that index to every
 * slot, so at most one is marked; the fight button looks for that mark. Points and price are read
 * afresh at opening and after a purchase. A small shortcut component shows the same points and
 * opens the popup.
 */
namespace Game.Features.Leagues.Rankers;

/// <summary>The rankers around the player's place whom he can challenge today: he picks one of them. Further challenges can be bought.</summary>
public sealed class UIGroupMatchPopup : UIPopupActivity
{
    const string NAME = "GroupMatchPopup";

    /// <summary>In the order of the group.</summary>
    public UIGroupMatchTarget[] targets = [];
    public UILabelHelper challenges = null!;
    public UIPriceItem purchase = null!;
    public UICustomButton fight = null!;

    /// <summary>All were challenged already.</summary>
    public SceneObject nobody = null!;

    static DivisionLeagueManager League => DivisionLeagueManager.instance;

    static int Points => AccountDataManager.WealthData?.rankerMatchPoint ?? 0;

    static int Product => GameCustomTable.Instance.GetRankerMatchChargeProductID();

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it)
    {
        // The nearest are cut out first and only then sorted by rank for display. With three
        // slots, the player at 10 and rankers at 8, 9, 11 and 13, the distances 2, 1, 1 and 3 keep
        // 9, 11 and 8, shown as 8, 9, 11.
        var rankers = NearPlayer().Take(targets.Length).OrderBy(row => row.Tierrank).ToList();
        for (var i = 0; i < targets.Length; i++)
            targets[i].Init(i, rankers.ElementAtOrDefault(i), OnSelect);
        // Has to be set before InitRankMatchUI, which reads it for the fight button.
        nobody.active = rankers.Count == 0;
        // With no rankers this marks nothing, because a slot without a member refuses the mark.
        targets[0].Select();
        InitRankMatchUI();
    }

    public override void OnClose()
    {
    }

    public void OnClickFight()
    {
        if (Array.Find(targets, target => target.Selected) is not { } target)
            return;

        OnCancel();
        RankerMatchFightMode.Challenge(target.MemberIdx);
    }

    public void OnPurchaseRankMatchPoint()
    {
        var most = GameCustomTable.Instance.GetRankerMatchPointUseMax();
        // Without user data the comparison with null is false, so the offer is still made. Without
        // a shop row nothing opens.
        if (AccountDataManager.UserData?.rankerMatchUseCount >= most)
            UIPopupUtil.ShowCommonPopup(Text("Popup_RankerMatchChanceRechargeImpossible_Title"), Text("Popup_RankerMatchChanceRechargeImpossible_Desc", most), eCommonPopupType.OK);
        else if (ShopItemTable.Instance.Get(Product) is { } row)
            UIPopupUtil.ShowPopup("CommonReaffirmedPopup", new()
            {
                { UICommonReaffirmedPopup.ReaffirmedType, eReaffirmedType.RankMatchPointCharge }, { UICommonReaffirmedPopup.PRODUCT_ID, Product },
                { UICommonReaffirmedPopup.COST, row.priceAmount },
                { UICommonReaffirmedPopup.ResourceType, row.priceType == RewardTypes.REWARD_CASH ? eResourceType.Diamond : eResourceType.Gold }, { ON_OK, (OnClickAction)Purchase },
            });
    }

    void Purchase() => GameItemService.RequestUseItemByCash(Product, 1, (result, _) =>
    {
        if (!result.isSuccess)
        {
            UIPopupShortcut.CreateServerRequestFailed(result);
            return;
        }

        // The answer can come after the popup has closed. Its widgets are then left alone, but the
        // player still hears that the purchase went through.
        if (!isGone)
            InitRankMatchUI();
        UIPopupUtil.ShowCommonPopup(
            Text("Popup_RankerMatchChanceRechargeEnd_Title"), Text("Popup_RankerMatchChanceRechargeEnd_Desc", ShopItemTable.Instance.Get(Product)?.itemCount), eCommonPopupType.OK);
    });

    void InitRankMatchUI()
    {
        challenges.DoRefresh([Points]);
        var row = ShopItemTable.Instance.Get(Product);
        purchase.sceneObject.active = row != null;
        if (row != null)
            purchase.SetPrice(row.priceType, row.priceAmount);
        fight.isEnabled = Points > 0 && !nobody.active;
        // An empty list goes before missing points as the reason, since buying points would not
        // bring an opponent.
        fight.SetDisableToastStringID(nobody.active ? "Popup_GroupMatch_Nobody" : "FeedbackToast_RankerMatch_NoPoint");
    }

    void OnSelect(int index)
    {
        foreach (var target in targets)
            target.ShowSelected(index);
    }

    /// <summary>
    /// Distance counts alike upwards and downwards, and ties keep the order of the ranking because
    /// OrderBy is stable. Empty while no ranking is loaded.
    /// </summary>
    static IEnumerable<DivisionRankingProfileData> NearPlayer() => League.curRanking is { } ranking
        ? Enumerable.Range(0, ranking.Count).Select(place => ranking[place]!).Where(CanChallenge).OrderBy(row => Math.Abs(row.Tierrank - ranking.MyRank))
        : [];

    static bool CanChallenge(DivisionRankingProfileData row)
    {
        // Place 1 is the best, so maxUp is the smaller number. Both ends are included: 7 and 12
        // admit places 7 to 12.
        var (maxUp, maxDown) = UIChampionRankingTab.RankerMatchRange(League.curRanking?.MyRank ?? 0, League.curRanking?.Count ?? 0);
        return row.MEMBER_IDX != GameService.memberIdx && row.Tierrank >= maxUp && row.Tierrank <= maxDown
            && UIChampionRankingTab.GetRankerMatchObstacle(DivisionLeagueManager.TranslateRankingProfile(row.Tierrank, row)) == null;
    }

    static string Text(string key, params object?[] values) => StringTable.Instance.Format(key, values) ?? "";
}

/// <summary>One opponent who can be chosen: where he stands, what he says, and what beating him brings.</summary>
public sealed class UIGroupMatchTarget : SceneComponent
{
    int index;
    Action<int>? onSelect;

    public UIProfileIcon textureBoxer = null!;
    public UISprite flag = null!, medal = null!;
    public UILabelGradient nameLabel = null!;
    public UILabel labelRanking = null!, labelScore = null!, labelProfileMessage = null!, labelWiningStarPoint = null!;
    public UILeagueTopInfo topInfo = null!;
    public SceneObject toggleSelect = null!;

    /// <summary>What he brings into the ring, once he is known.</summary>
    public UIEquipmentAndSkillView previewGlove = null!;

    /// <summary>Of gold, silver, bronze and all others.</summary>
    public Color[] styleRanking = [];

    public bool Selected => toggleSelect.active;

    [Runtime] public long MemberIdx { get; private set; }

    /// <summary>
    /// Resets the slot whether or not there is a ranker. Without one it is hidden and MemberIdx is
    /// 0, which marks it as empty for ShowSelected.
    /// </summary>
    internal void Init(int place, DivisionRankingProfileData? ranker, Action<int> onChosen)
    {
        (index, onSelect, MemberIdx, sceneObject.active, toggleSelect.active) = (place, onChosen, ranker?.MEMBER_IDX ?? 0, ranker != null, false);
        if (ranker == null)
            return;

        textureBoxer.Set(ranker.THUMBNAIL_URL, ranker.MEMBER_IDX, ranker.profile_frame_id);
        flag.SetFlagImage(ranker.COUNTRY);
        nameLabel.text = ranker.USER_NAME;
        nameLabel.ApplyNickNameStyle(ranker.profile_nick_id);
        labelRanking.text = $"{ranker.Tierrank}";
        // The last colour serves every place beyond the array: with four colours, place 3 takes
        // index 2 and place 57 index 3. At least one colour is needed, since Clamp throws when its
        // upper bound is below the lower.
        medal.color = styleRanking[Math.Clamp(ranker.Tierrank, 1, styleRanking.Length) - 1];
        labelScore.text = $"{ranker.SCORE:N0}";
        topInfo.Set(ranker.MEMBER_IDX);
        labelWiningStarPoint.SetTextWithId("Scene_OpponentSearchPanel_GetStarPointVaule", [StarPointRules.GainAgainst(ranker.SCORE)]);
        // Message and equipment come only with the profile, so both stay blank until the answer,
        // and for good if none arrives.
        labelProfileMessage.text = "";
        previewGlove.sceneObject.active = false;
        UserDataService.RequestUserProfileData(ranker.MEMBER_IDX, (_, profile) =>
        {
            // By the time of the answer the slot may be gone or hold somebody else, so the profile
            // is used only if its member still stands here.
            if (!isGone && profile != null && MemberIdx == ranker.MEMBER_IDX)
                UpdateProfileMessage(profile);
        });
    }

    void UpdateProfileMessage(UserProfileData profile)
    {
        labelProfileMessage.text = profile.userprofiledata.userMemo;
        profile.GetGearItem();
        previewGlove.sceneObject.active = true;
        previewGlove.Init(new BasePlayerDataBuilder(profile).Build()?.MainCharacterData);
    }

    /// <summary>The player's click.</summary>
    public void Select() => onSelect?.Invoke(index);

    internal void ShowSelected(int chosen) => toggleSelect.active = index == chosen && MemberIdx != 0;
}

/// <summary>How many rankers can be challenged today, and the way to them. Hidden without any.</summary>
public sealed class UIRankMatchShortcut : SceneComponent
{
    public UILabelHelper points = null!;

    /// <summary>
    /// Missing account data counts as 0 points.
    /// </summary>
    public void Refresh() => points.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);

    public void OnClick() => UIGroupMatchPopup.Show();
}
