namespace Game.Features.Leagues.Rankings;

/// <summary>The rankings. Afterwards the boxer goes on with what he did before.</summary>
[Mode(GameType.LeaderBoardMode)]
public sealed class LearderBoardMode : ScreenMode
{
    string backupAnimation = "";

    static AnimationHelper? clips => GameManager.player.OrNull()?.animationHelper;

    public override void OnEnterMode()
    {
        backupAnimation = clips?.current ?? "";
        base.OnEnterMode();
    }

    public override void OnLeaveMode()
    {
        if (backupAnimation.Length > 0)
            clips?.Play(backupAnimation);
        base.OnLeaveMode();
    }
}
