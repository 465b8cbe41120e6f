namespace Game.Features.Matches.Tag;

/// <summary>Which score earns which box.</summary>
public sealed class UITagMatchRewardPopup : UIPopupActivity
{
    public const string NAME = "TagMatchRewardPopup";

    public UITagMatchRewardListItem[] rows = [];

    public override void OnCreate(Intent it)
    {
        var bands = TagMatchTable.Instance.GetRewards(TagMatchManager.instance.CurrentUIInfo.laboratoryInfo?.mode_id ?? 0, TagMatchTable.eRewardType.Play).ToList();
        for (var i = 0; i < rows.Length; i++)
            rows[i].Set(bands.ElementAtOrDefault(i));
    }
}

/// <summary>A box and the least score for it.</summary>
public sealed class UITagMatchRewardListItem : SceneComponent
{
    const string STRING_KEY_LISTITEM_SCORE = "Popup_TagMatch_PlayReward_ListItem_Score";

    public UIGrade _rankRating = null!;

    /// <summary>The least score, and what else there is to say; most boxes have nothing.</summary>
    public UILabel _score = null!, _payment = null!;
    public UIArcadeRewardContainer rewards = null!;

    public void Set(TagMatchRewardData? band)
    {
        sceneObject.active = band != null;
        if (band == null)
            return;

        _rankRating.SetRewardRank(band.RewardRank);
        _score.SetTextWithId(STRING_KEY_LISTITEM_SCORE, [band.Min]);
        _payment.sceneObject.active = band.RewardGuide.Length > 0;
        _payment.SetTextWithId(band.RewardGuide);
        rewards.Set(band.Rewards);
    }
}

/// <summary>For some diamonds the player leaves the box and tries for a better one.</summary>
public sealed class UITagMatchResultRematchPopup : UIPopupActivity
{
    public const string NAME = "TagMatchResultRematchPopup";

    /// <summary>What the match has earned, and how good that is.</summary>
    public static readonly IntentKey<int> REWARD_PACKAGE_ID = new();
    public static readonly IntentKey<string> REWARD_RANK = new();

    const string REWARD_COUNT = "Popup_BattleLaboratoryReMatch_RewardCount";

    /// <summary>The box that would stay behind.</summary>
    public UIArcadeRewardContainer box = null!;
    public UIGrade rank = null!;
    public UILabel _rewardCount = null!;
    public UIPriceItem priceItem = null!;

    static int Price => Constants.instance.TagMatchRetryPrice;

    public override void OnCreate(Intent it)
    {
        var shown = TagMatchManager.instance.CurrentUIInfo;
        _rewardCount.SetTextWithId(REWARD_COUNT, [shown.LeftRewards, shown.laboratoryInfo?.play_reward_count ?? 0]);
        priceItem.SetPrice(RewardTypes.REWARD_CASH, Price);
        box.Set(RewardTable.Instance.GetPackageItem(it.Get(REWARD_PACKAGE_ID)) ?? []);
        rank.SetRewardRank(it.Get(REWARD_RANK) ?? "");
    }

    /// <summary>The box stays behind, and the team is back at its plates.</summary>
    public void OnClickPurchaseButton() => ResourceShortage.CheckHardCurrency(Price, () => TagMatchManager.instance.RequestGameRetry(true, _ =>
    {
        OnCancel();
        (GameManager.curGameMode as TagMatchResultMode)?.GoBack();
    }));
}
