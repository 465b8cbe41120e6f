namespace Game.Features.Matches.Replay;

/// <summary>Both boxers stand in the ring as they did then, until the viewer begins. Records of both kinds come through here.</summary>
[Mode(GameType.ReplayWaitMode)]
public sealed class ReplayWaitMode : MatchWaitMode
{
    public override bool useVibrateInGame => false;

    public override string GetBackgroundName(GameSceneData? scene) =>
        NewReplayManager.instance.replayData?.backgroundName is { Length: > 0 } place ? place : base.GetBackgroundName(scene);

    /// <summary>A record may come from a stranger's client. When no boxers can be made of it, nobody is left in an empty ring.</summary>
    public override void Initialization()
    {
        try
        {
            base.Initialization();
            ReplayService.DressBoxers();
        }
        catch (Exception fault)
        {
            CrashReporter.Report($"Dress Replay Boxers {fault}");
            NewReplayManager.instance.LeaveEmptyRing();
        }
        GameCamera.instance.isFollowing = false;
        ApplyWaitMotion();
    }

    /// <summary>A new record has a stage of its own; a tape is fought again.</summary>
    public override void OnFight()
    {
        Sounds.Stop("BGM_Main");
        Sounds.Play("Referee_Fight");
        GameManager.ChangeGameMode(NewReplayManager.instance.replayData != null ? GameType.NewReplayMode : GameType.ReplayFightMode);
    }
}
