namespace Game.Replay.Playback;

/// <summary>
/// What stands in for a boxer's own systems while a record plays. Events set their states; between two events they go on by the
/// rates that the record tells.
/// </summary>
public sealed class NewReplayCharacterComponents(Character boxer)
{
    public Character target => boxer;
    public NewReplayRageSystem rageSystem { get; } = new();
    public NewReplayDamageRecovery damageRecovery { get; } = new(boxer);
    public NewReplayGroggyStateWarning groggyStateWarning { get; } = new(boxer);
    public NewReplayMegaPunchHandler megaPunchHandler { get; } = new(boxer);
    public NewReplayDownRecoverySystem downRecoverySystem { get; } = new(boxer);
    public NewReplayBuffSystem buffSystem { get; } = new(boxer);
    public NewReplayWanderSystem wanderSystem { get; } = new(boxer);
    public NewReplayStatusSystem statusSystem { get; } = new(boxer);
    public NewReplayMegaPunchBuff megaPunchBuff { get; } = new(boxer);

    public void SetOpponentComponents(NewReplayCharacterComponents other) => wanderSystem.SetOpponentWanderSystem(other.wanderSystem);

    /// <summary>Each frame, also while the record waits.</summary>
    public void UpdateComponents(bool paused, bool isPlayingSequence)
    {
        rageSystem.Update(NewReplayTime.deltaTime);
        damageRecovery.Update(NewReplayTime.deltaRoundTime);
        groggyStateWarning.Update(NewReplayTime.deltaTime);
        downRecoverySystem.UpdateRealTime(Clock.delta);
        buffSystem.Update(NewReplayTime.deltaRoundTime);
        wanderSystem.UpdateRealTime(Clock.delta, paused, isPlayingSequence);
        megaPunchBuff.Update(NewReplayTime.deltaRoundTime);
    }

    public void StopReplay()
    {
        boxer.RageSystem?.Show(false);
        megaPunchHandler.DestroyEffects();
        buffSystem.HideSponsorEffect();
        statusSystem.ResetAllEffect();

        // He goes on living in the lobby and in matches.
        boxer.animationHelper?.RemoveOnFinishedCallback(NewReplayEventSetGroggyAnimation.CALLBACK_KEY);
    }
}
