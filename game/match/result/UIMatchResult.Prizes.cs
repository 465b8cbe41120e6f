namespace Game.Match.Result;

public partial class UIMatchResult
{
    /// <summary>Seconds in which the gold is counted.</summary>
    const float GoldSeconds = 1;

    long _gold;

    public SceneObject rewardGold = null!;
    public UIScoringNaturalNumber pGold_Label = null!;

    /// <summary>The box that the match brought, or a pale one with the reason why it brought none.</summary>
    public SceneObject boxObject = null!;
    public UISprite rewardTierBoxSprite = null!;
    public UILabel _labelTierGrade = null!;

    /// <summary>Members of the club put it in line.</summary>
    public SceneObject subscriptionBenefit = null!;

    /// <summary>How full the winner's box is by now.</summary>
    public SceneObject winningPointObject = null!;
    public UILabel winningPoint = null!, winningPointAll = null!;

    /// <summary>Some of the points came from the club.</summary>
    public SceneObject winningPointSubscribed = null!;

    /// <summary>What else was won.</summary>
    public SceneObject rewardObject = null!;
    public UIArcadeRewardContainer commonRewards = null!;

    /// <summary>Nothing of all that.</summary>
    public SceneObject _noCompensation = null!;

    protected virtual bool hasPrizes => rewardGold.active || boxObject.active || rewardObject.active;

    void GoldUI()
    {
        _gold = (long)((matchResult?.ACQUIRE_GOLD ?? 0) + (matchResult?.ADDITIONAL_ACQUIRE_GOLD ?? 0)) + (GameManager.searchedPlayerData?.LootedGold ?? 0);
        rewardGold.active = _gold > 0;
        pGold_Label.Init(0);
    }

    void ScoringGold() => pGold_Label.Play(_gold, Math.Min(duration, GoldSeconds));

    void TimeBoxUI()
    {
        boxObject.active = Parts.HasFlag(ResultParts.Box);
        var box = BoxTable.Instance.GetBoxData(TimeBoxService.ResultTimeBoxID);
        rewardTierBoxSprite.Set(box?.BoxImage);
        rewardTierBoxSprite.alpha = box == null ? 0.3f : 1;
        _labelTierGrade.SetTextWithId(
            box?.BoxName ?? (GameManager.isPlayerWin ? "Scene_MatchResult_NoRoomForBox" : "Scene_MatchResult_NoBox"));
        subscriptionBenefit.active = box != null && SubscriptionManager.IsSubscriptionTimeBoxBenefit;
    }

    void WinningPointUI()
    {
        var (before, won) = (TimeBoxService.BeforeWinningPoint, TimeBoxService.AdditionalWinningPoint);
        winningPointObject.active = Parts.HasFlag(ResultParts.Box) && won > 0;
        winningPoint.text = $"+{won}";
        winningPointSubscribed.active = TimeBoxService.AdditionalWinningPointSubscript > 0;
        winningPointAll.text = before + won < UIWinningReward.REWARD_POINT_MAX
            ? Text("Scene_MatchResult_WinningPoints", before + won, UIWinningReward.REWARD_POINT_MAX) : StringTable.Instance.GetItem("Lobby_WinningBox_Open");
    }

    void ArcadeRewards() => _rewards.AddRange(AchievementManager.instance.GetAutoReceiveRewards());

    /// <summary>The first victory over an opponent of the ladder pays by itself.</summary>
    void Rewards()
    {
        if (GameManager.matchType == MatchType.ARCADE)
            ArcadeRewards();
        rewardObject.active = _rewards.Count > 0;
        commonRewards.Set(_rewards);
        _noCompensation.active = !hasPrizes;
    }
}
