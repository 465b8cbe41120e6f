namespace Game.Features.Leagues.Promotion;

/// <summary>The series is decided.</summary>
[Mode(GameType.LeagueUpMatchTotalResultMode)]
public sealed class LeagueUpMatchTotalResultMode() : GameMode(GameType.LeagueUpMatchTotalResultMode)
{
    public override bool showToastOnEnterMode => false;

    public override string GetBackgroundName(GameSceneData? scene) =>
        TierTable.Instance.GetTierData(LeagueUpManager.Instance.TARGET_DIVISION) is { BackGround.Length: > 0 } tier ? tier.BackGround : base.GetBackgroundName(scene);
}
