namespace Game.Match.Social;

/// <summary>A match against a friend that pays coins.</summary>
[Mode(GameType.SocialMatchFightMode), WaitsIn(GameType.SocialMatchWaitMode)]
public sealed class SocialMatchFightMode : PvPFightMode
{
    /// <summary>Won in the match before the result.</summary>
    long _coins;

    public override MatchType matchType => MatchType.SOCIAL;

    public override string preview => "Social";

    public override string resultTitle => "Scene_FriendMatchResult_Title";

    public override int cost => Constants.instance.SocialMatchRequireAp;

    public override ResultParts parts => ResultParts.Experience;

    /// <summary>Which share of the coins his grade was worth.</summary>
    public override string resultNote => _coins == 0 ? "" : StringTable.Instance.Format(
        "Scene_FriendMatchResult_RewardResultGuide", GameLogicFunc.GetMatchResultGrade(), _coins * 100 / Constants.instance.SocialMatchFriendPointMaxValue) ?? "";

    public override GameSceneType[] home => [GameSceneType.SocialMode];

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) =>
        isPlayer ? base.GetCorner(true) : (SocialMatchService.matchUserProfile is { } friend ? new BasePlayerDataBuilder(friend).Build() : null, 0);

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => SocialMatchService.RequestGameStart(onEnd);

    protected override void RequestGameResult() => SocialMatchService.RequestGameResult(aiID, (result, coins, worth) =>
    {
        _coins = coins;
        if (result.isSuccess)
            ShowResult(worth, rewards: coins > 0 ? [new(RewardTypes.REWARD_SCOIN, 0, coins)] : null);
        else
            OnRequestGameResultError(result);
    });
}
