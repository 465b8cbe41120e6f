namespace Game.Match.Result;

public partial class UIMatchResult
{
    /// <summary>Seconds in which the gold is counted.</summary>
    const float GoldSeconds = 1;

    long _gold, _lootedGold;

    public SceneObject rewardGold = null!;

    /// <summary>All of it, and what of it the opponent had before.</summary>
    public UIScoringNaturalNumber pGold_Label = null!, plunGold = null!;

    /// <summary>Coins that jump out: the more of the opponent's gold was won, the more of them.</summary>
    public SceneObject small_ani = null!, middle_ani = null!, large_ani = null!;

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

    void GoldUI()
    {
        var looted = GameManager.searchedPlayerData?.LootedGold ?? 0;
        var gold = (long)((matchResult?.ACQUIRE_GOLD ?? 0) + (matchResult?.ADDITIONAL_ACQUIRE_GOLD ?? 0)) + looted;
        rewardGold.active = gold > 0;
        (_gold, _lootedGold) = (gold, looted);
        pGold_Label.Init(0);
        plunGold.Init(0);
        plunGold.sceneObject.active = looted > 0;

        var weight = GameLogicFunc.GetResultWeight(GameManager.isPlayerWin, looted, GameManager.searchedPlayerData?.LootableGold ?? 0);
        small_ani.active = looted > 0 && weight is eResultWeight.SMALL_WIN or eResultWeight.SMALL_LOSE;
        middle_ani.active = looted > 0 && weight is eResultWeight.NORMAL_WIN or eResultWeight.NORMAL_LOSE;
        large_ani.active = looted > 0 && weight is eResultWeight.PERFECT_WIN or eResultWeight.PERFECT_LOSE;
    }

    void ShowLootedGold()
    {
        pGold_Label.Play(_gold, Math.Min(duration, GoldSeconds));
        plunGold.Play(_lootedGold, Math.Min(duration, GoldSeconds));
    }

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
        _noCompensation.active = !(rewardGold.active || boxObject.active || rewardObject.active || rewardScore.active);
    }
}
