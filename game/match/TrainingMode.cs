namespace Game.Match;

/// <summary>A mode in which punches are trained: nobody is hurt, and the clock stops when the lesson does.</summary>
public abstract class TrainingMode(GameType modeId) : GameMode(modeId)
{
    /// <summary>The lesson holds its round.</summary>
    [Runtime] public bool trainingStageRoundPause { get; set; }

    /// <summary>There is something to learn here, and the player isn't through with it.</summary>
    protected virtual bool isUnderWay => false;

    /// <summary>Masteries work in lessons, too.</summary>
    public override void OnEnterMode()
    {
        base.OnEnterMode();
        PublicSkillTriggerManager.Instance.AttachIngameEvents();
    }

    public override void OnLeaveMode()
    {
        PublicSkillTriggerManager.Instance.DetachIngameEvents();
        base.OnLeaveMode();
    }

    /// <summary>The way back leads out of the ring at once, unless a lesson would be lost.</summary>
    public override bool Back()
    {
        if (isUnderWay)
        {
            GameManager.AskToLeaveLesson(LeaveRing);
            return true;
        }

        GameManager.QuitGame();
        return base.Back();
    }

    static void LeaveRing()
    {
        GameManager.ForceResume();
        GameManager.QuitGame();
        GameManager.instance.Back();
    }

    /// <summary>The player reads something; the lesson waits for him.</summary>
    public virtual void OnPauseTrainingMode() => trainingStageRoundPause = true;

    public virtual void OnResumeTrainingMode() => trainingStageRoundPause = false;

    /// <summary>Turns a command down that the lesson doesn't want, and says so.</summary>
    public virtual bool Refuses(CommandID command) => false;

    /// <summary>Nothing may be missing when the first punch begins.</summary>
    protected static IEnumerator LoadBoxers()
    {
        PoolExtension.instance.InitPools();
        foreach (var boxer in GameManager.Boxers())
        {
            var needs = new PreloadData();
            boxer.Compile(boxer, needs);
            boxer.opponent?.Compile(boxer, needs);
            boxer.Preload(needs);
            while (!boxer.isDone)
                yield return null;
            yield return SequenceManager.instance.PreloadIEnum(needs);
        }
    }
}
