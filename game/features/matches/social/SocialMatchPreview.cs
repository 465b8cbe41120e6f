namespace Game.Features.Matches.Social;

/// <summary>A friend before a match for coins.</summary>
public sealed class SocialMatchPreview : MatchPreview
{
    public OpponentCompare _opponentCompare = null!;

    /// <summary>What the best match brings, counted up.</summary>
    public UIScoringNaturalNumber _friendPoint = null!;

    public override void Init()
    {
        base.Init();
        _opponentCompare.Init();
        _friendPoint.Init(0);
        _friendPoint.Play(Constants.instance.SocialMatchFriendPointMaxValue, RewardInfo.CountSeconds);
    }
}
