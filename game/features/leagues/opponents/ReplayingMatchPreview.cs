namespace Game.Features.Leagues.Opponents;

/// <summary>Before a recorded match: who fought, and when.</summary>
public sealed class ReplayingMatchPreview : MatchPreview
{
    public UILabel day = null!;
    public OpponentCompare compare = null!;

    public override void Init()
    {
        base.Init();
        day.text = NewReplayManager.instance._currentLogItem is { } match
            ? $"{match.MATCH_DATE.ToLocalTime():d}"
            : StringTable.Instance.GetItem("Scene_ReplayWaitMode_Title");
        compare.Init();
    }
}
