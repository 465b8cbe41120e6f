namespace Game.Features.Matches.Rival;

/// <summary>What the wins of a cycle bring.</summary>
public sealed class UIRivalGamePlayRewardPopup : UIPopupActivity
{
    public static readonly IntentKey<int> RIVAL_GAME_PLAY_WIN_COUNT = new();
    public static readonly IntentKey<IReadOnlyDictionary<int, int>> RIVAL_GAME_PLAY_WIN_PACKAGE_INFO = new();

    const string RIVAL_GAME_PLAY_REWARD_POPUP = "RivalGamePlayRewardPopup";

    public UIRivalGamePlayRewardListItem[] rows = [];

    public static void Show(int winCount, IReadOnlyDictionary<int, int> packageInfo) =>
        UIPopupUtil.ShowPopup(RIVAL_GAME_PLAY_REWARD_POPUP, new() { { RIVAL_GAME_PLAY_WIN_COUNT, winCount }, { RIVAL_GAME_PLAY_WIN_PACKAGE_INFO, packageInfo } });

    public override void OnCreate(Intent it)
    {
        if (it.Get(RIVAL_GAME_PLAY_WIN_PACKAGE_INFO) is { Count: > 0 } packages)
            InitPopup(it.Get(RIVAL_GAME_PLAY_WIN_COUNT), [.. packages]);
        else
            OnCancel();
    }

    void InitPopup(int winCount, List<KeyValuePair<int, int>> packageInfo)
    {
        rows.Fill(packageInfo, (item, package) => item.SetRivalGamePlayRewardListItme(winCount >= package.Key, package));
    }
}

/// <summary>So many wins, and what they bring.</summary>
public sealed class UIRivalGamePlayRewardListItem : SceneComponent
{
    const string POPUP_RIVALLEAGUEP_PLAY_REWARD_COUNT = "Popup_RivalLeaguePlayReward_Count", POPUP_RIVALLEAGUE_PLAY_REWARD_COMPLETE = "Popup_RivalLeaguePlayReward_Complete";

    public UILabelHelper _winCountLabel = null!;
    public UIArcadeRewardContainer _rewardIcon = null!;

    /// <summary>Both only for those that are won.</summary>
    public SceneObject _rewardCheckIcon = null!, _receiveBar = null!;

    /// <param name="packageInfo">Wins, and the package that they earn.</param>
    public void SetRivalGamePlayRewardListItme(bool isReceived, KeyValuePair<int, int> packageInfo)
    {
        _winCountLabel.SetTextWithId(isReceived ? POPUP_RIVALLEAGUE_PLAY_REWARD_COMPLETE : POPUP_RIVALLEAGUEP_PLAY_REWARD_COUNT, [packageInfo.Key]);
        _rewardIcon.Set(RewardTable.Instance.GetPackageItem(packageInfo.Value));
        _rewardCheckIcon.active = _receiveBar.active = isReceived;
    }
}
