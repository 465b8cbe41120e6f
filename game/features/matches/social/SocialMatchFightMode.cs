namespace Game.Features.Matches.Social;

/// <summary>A match against a friend that pays coins.</summary>
[Mode(GameType.SocialMatchFightMode), WaitsIn(GameType.SocialMatchWaitMode)]
public sealed class SocialMatchFightMode : PvPFightMode
{
    public override MatchType matchType => MatchType.SOCIAL;

    public override string preview => "Social";

    public override string resultTitle => "Scene_FriendMatchResult_Title";

    public override int cost => Constants.instance.SocialMatchRequireAp;

    public override ResultParts parts => ResultParts.Experience;

    public override GameSceneType resultScene => GameSceneType.GameResultLeague;

    public override GameSceneType[] home => [GameSceneType.SocialMode];

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) =>
        isPlayer ? base.GetCorner(true) : (SocialMatchService.matchUserProfile is { } friend ? new BasePlayerDataBuilder(friend).Build() : null, 0);

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => SocialMatchService.RequestGameStart(onEnd);

    protected override void RequestGameResult() => SocialMatchService.RequestGameResult(aiID, (result, coins, worth) =>
    {
        if (result.isSuccess)
            PrepareGameResult(worth, (int)coins);
        else
            OnRequestGameResultError(result);
    });
}
