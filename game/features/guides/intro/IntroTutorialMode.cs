namespace Game.Features.Guides.Intro;

/// <summary>The first thing that a new player sees: two boxers who wait for the bell. Behind it lies the first lesson.</summary>
[Mode(GameType.IntroTutorialMode)]
public sealed class IntroTutorialMode() : ScreenMode(LastBack.AsksToQuit)
{
    bool introStarted;

    public string IntroSequenceName = "Tutorial_scene_01";

    public override bool isShowEnemy => true;

    public override bool showToastOnEnterMode => false;

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        if (introStarted)
            return;

        introStarted = true;
        TutorialFightMode.Dress(GameManager.player, ConstantsType.IntroTutorialNpcIntro);
        TutorialFightMode.Dress(GameManager.enemy, ConstantsType.IntroTutorialNpcEnemy);
        GameManager.onSceneChanged += OnIntroSceneChanged;
        GameManager.onSceneChangeEnd += OnIntroSceneChangeEnd;
    }

    public override void OnLeaveMode()
    {
        base.OnLeaveMode();
        introStarted = false;
        GameManager.onSceneChanged -= OnIntroSceneChanged;
        GameManager.onSceneChangeEnd -= OnIntroSceneChangeEnd;
        GameManager.onSceneChangeEnd -= OnLoadingSceneChangeEnd;
        SequenceManager.instance.Stop();
    }

    /// <summary>To the end of the scene.</summary>
    public void Skip()
    {
        LogManager.UserAction(LogBase.ActionName.INTRO_CUTSCENE01_SKIP);
        if (SequenceManager.instance.IsPlaying(IntroSequenceName))
            SequenceManager.instance.Skip(SequenceManager.instance.GetDuration(IntroSequenceName));
    }

    /// <summary>The scene stands still until one can see it.</summary>
    void OnIntroSceneChanged(GameSceneData scene)
    {
        GameManager.onSceneChanged -= OnIntroSceneChanged;
        LogManager.UserAction(LogBase.ActionName.INTRO_CUTSCENE_INIT);
        BreakTimeSystem.TakeCorners();
        if (SequenceManager.instance.Play(IntroSequenceName, GameManager.player, GameManager.enemy, 0, 0, PlayMode.StopAll, OnIntroSequenceFinished).Length == 0)
            OnIntroSequenceFinished(null);
    }

    void OnIntroSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnIntroSceneChangeEnd;
        SequenceManager.instance.SetPlaybackRate(1);
    }

    void OnIntroSequenceFinished(Timeline? sequence)
    {
        LogManager.UserAction(LogBase.ActionName.INTRO_CUTSCENE01);
        GameManager.onSceneChangeEnd += OnLoadingSceneChangeEnd;
        GameManager.Goto(GameSceneType.TutorialFightLoading);
    }

    void OnLoadingSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnLoadingSceneChangeEnd;
        GameManager.Goto(GameSceneType.TutorialFightMode);
    }
}
