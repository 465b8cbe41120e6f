namespace Game.Match.Friendly;

/// <summary>Before a match with a friend. Nothing is at stake.</summary>
[Mode(GameType.FriendlyMatchWaitMode)]
public sealed class FriendlyMatchWaitMode : PvPWaitMode
{
    protected override MatchType matchType => MatchType.FRIENDLY_MATCH;

    protected override GameType fightMode => GameType.FriendlyMatchFightMode;

    protected override BasePlayerData? opponent => new BasePlayerDataBuilder(FriendlyMatchManager.Instance.FriendlyMatchUserProfile).Build();

    protected override void RequestGameStart(Action<bool> onEnd) => FriendlyMatchManager.Instance.SendFriendlyMatchGameStart(onEnd);
}
