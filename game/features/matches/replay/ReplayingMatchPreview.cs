namespace Game.Features.Matches.Replay;

/// <summary>Before a recorded match: who fought, and when.</summary>
public sealed class ReplayingMatchPreview : MatchPreview
{
    public UILabel day = null!;
    public OpponentCompare _opponentCompare = null!;

    public override void Init()
    {
        base.Init();
        day.text = NewReplayManager.instance._currentLogItem is { } match
            ? string.Create(StringTable.Culture, $"{match.MATCH_DATE.ToLocalTime():d}")
            : StringTable.Instance.GetItem("Scene_ReplayWaitMode_Title");
        _opponentCompare.Init();
    }
}
