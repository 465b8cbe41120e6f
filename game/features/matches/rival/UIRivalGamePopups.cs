namespace Game.Features.Matches.Rival;

/// <summary>The cycle is over.</summary>
public sealed class UIRivalGameResultPopup : UIPopupActivity
{
    static readonly IntentKey<bool> INTENT_KEY_IS_BEST = new();
    static readonly IntentKey<long> INTENT_KEY_SCORE = new();
    static readonly IntentKey<Action> INTENT_KEY_ACTION = new();

    const string NAME = "RivalGameResultPopup";

    Action? _onClose;

    /// <summary>Its text has a place for the score.</summary>
    public UILabelHelper _scoreLabel = null!;
    public SceneObject _isBestObjectc = null!;
    public UILabel _suggestionLabel = null!;

    public static void Show(bool isBest, long score, Action onClose)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { INTENT_KEY_IS_BEST, isBest }, { INTENT_KEY_SCORE, score }, { INTENT_KEY_ACTION, onClose } });
    }

    public override void OnCreate(Intent it)
    {
        _onClose = it.Get(INTENT_KEY_ACTION);
        _scoreLabel.DoRefresh([it.Get(INTENT_KEY_SCORE)]);
        _isBestObjectc.active = it.Get(INTENT_KEY_IS_BEST);
        _suggestionLabel.SetTextWithId($"Popup_RivalGameResult_OneCycleRivalGameScoreResultGuide_{(it.Get(INTENT_KEY_IS_BEST) ? "Best" : "NotBest")}");
    }

    public override void OnClose() => _onClose?.Invoke();
}

/// <summary>What the wins of a cycle bring.</summary>
public sealed class UIRivalGamePlayRewardPopup : UIPopupActivity
{
    public static readonly IntentKey<int> RIVAL_GAME_PLAY_WIN_COUNT = new();
    public static readonly IntentKey<IReadOnlyDictionary<int, int>> RIVAL_GAME_PLAY_WIN_PACKAGE_INFO = new();

    public const string RIVAL_GAME_PLAY_REWARD_POPUP = "RivalGamePlayRewardPopup";

    public UIRivalGamePlayRewardListItem[] rows = [];

    public static void Show(int winCount, IReadOnlyDictionary<int, int> packageInfo) =>
        UIPopupUtil.ShowPopup(RIVAL_GAME_PLAY_REWARD_POPUP, new() { { RIVAL_GAME_PLAY_WIN_COUNT, winCount }, { RIVAL_GAME_PLAY_WIN_PACKAGE_INFO, packageInfo } });

    public override void OnCreate(Intent it)
    {
        var (wins, packages) = (it.Get(RIVAL_GAME_PLAY_WIN_COUNT), it.Get(RIVAL_GAME_PLAY_WIN_PACKAGE_INFO)?.ToList() ?? []);
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].sceneObject.active = i < packages.Count;
            if (i < packages.Count)
                rows[i].Set(wins >= packages[i].Key, packages[i].Key, packages[i].Value);
        }
    }

    public override void OnClose()
    {
    }
}

/// <summary>So many wins, and what they bring.</summary>
public sealed class UIRivalGamePlayRewardListItem : SceneComponent
{
    public UILabelHelper _winCountLabel = null!;
    public UIArcadeRewardContainer _rewardIcon = null!;
    public SceneObject _rewardCheckIcon = null!;

    public void Set(bool isReceived, int wins, int package)
    {
        _winCountLabel.SetTextWithId(isReceived ? "Popup_RivalLeaguePlayReward_Complete" : "Popup_RivalLeaguePlayReward_Count", [wins]);
        _rewardIcon.Set(RewardTable.Instance.GetPackageItem(package));
        _rewardCheckIcon.active = isReceived;
    }
}

/// <summary>What each boxer has scored: in this cycle, and in the best one of the season.</summary>
public sealed class UIRivalGameCharacterScoreComparePopup : UIPopupActivity
{
    public const string NAME = "RivalGameCharacterScoreComparePopup";

    public UILabelHelper _leftScore = null!, _rightScore = null!;
    public UIRecyclingScrollView _leftScrollView = null!, _rightScrollView = null!;
    public SceneObject _noCurrentCycleRecordObject = null!, _noCurrentSeasonRecordObject = null!;

    public override void OnCreate(Intent it)
    {
        var league = RivalLeagueManager.Instance;
        Show(_leftScrollView, _leftScore, _noCurrentCycleRecordObject, league.OngoingBattleRanking, league.CurrentOngoingRivalGameScore);
        Show(_rightScrollView, _rightScore, _noCurrentSeasonRecordObject, league.BestBattleRanking, league.CurrentHighestRivalGameScore);

        static void Show(UIRecyclingScrollView list, UILabelHelper score, SceneObject nothing, List<RivalLeagueBattleInfoViewModel> boxers, long total)
        {
            nothing.active = boxers.Count == 0;
            score.DoRefresh([total]);
            list.Initialization(boxers.Count, (item, index) => item.GetComponent<UIRivalGameCharacterScoreCompareListItem>()?.SetListItem(boxers[index], index + 1));
        }
    }

    public override void OnClose()
    {
    }
}

/// <summary>A boxer in the comparison.</summary>
public sealed class UIRivalGameCharacterScoreCompareListItem : SceneComponent
{
    public UISprite _chracterImage = null!;
    public UILabel _characterName = null!, _ranking = null!, _score = null!;

    /// <summary>Its text has a place for the number.</summary>
    public UILabelHelper _attackCount = null!;

    public void SetListItem(RivalLeagueBattleInfoViewModel boxer, int rank)
    {
        _chracterImage.SetSprite(CharacterTable.Instance.GetSelectableCommonData(boxer.UseCharacterID)?.IconName);
        _characterName.text = StringTable.Instance.GetItem($"Common_FACE_Name_{boxer.UseCharacterID}");
        _ranking.text = $"{rank}";
        _score.text = $"{boxer.TotalGetScore:N0}";
        _attackCount.DoRefresh([boxer.SameCharacterUseCount]);
    }
}

/// <summary>A new cycle: for nothing once a day, else for a ticket.</summary>
public sealed class UIRivalGameOneCycleResetGuidePopup : UIPopupActivity
{
    static readonly IntentKey<Action> ON_RESET_CALLBACK = new();

    const string NAME = "RivalGameOneCycleResetGuidePopup";

    int _resetCostValue, _costItemID;
    Action? _onClickReset;

    public UIPriceItem _priceItem = null!;

    public static void Show(Action onReset)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { ON_RESET_CALLBACK, onReset } });
    }

    public override void OnCreate(Intent it)
    {
        _onClickReset = it.Get(ON_RESET_CALLBACK);
        _costItemID = (int)ConstantTable.Instance[ConstantsType.RivalGameModeOneCycleResetTicketItemID];
        _resetCostValue = RivalLeagueManager.Instance.INFO.FreeChargeCount > 0 ? 0 : (int)ConstantTable.Instance[ConstantsType.RivalGameModeOneCycleResetTicketCostValue];
        _priceItem.SetPrice(_costItemID, _resetCostValue);
    }

    public override void OnClose()
    {
    }

    public void OnClickResetButton()
    {
        if (QuorinsInventory.GetItemCount(_costItemID) < _resetCostValue)
            UIPopupUtil.ShowPopup(UIRivalGameTicketPurchasePopup.NAME, new() { { UIRivalGameTicketPurchasePopup.BUY_ITEM_ACTION, () => _priceItem.SetPrice(_costItemID, _resetCostValue) } });
        else
            RivalLeagueManager.Instance.SendPlayerDataRetry(isSuccess =>
            {
                if (!isSuccess)
                    return;

                UIPopupUtil.ClosePopupAll();
                _onClickReset?.Invoke();
                RivalLeagueManager.ShowChargingCompletedNotification();
            });
    }
}
