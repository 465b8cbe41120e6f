namespace Game.Features.Boxers.Creation;

/// <summary>A new player makes the first boxer, after a short scene that shows where he will train.</summary>
[Mode(GameType.CharacterCreateMode)]
public sealed class CharacterCreateMode() : ScreenMode(LastBack.AsksToQuit)
{
    /// <summary>With his hands down, so that one sees his face.</summary>
    const string Standing = "Lobby";

    public string IntroSequenceName = "Character_Create_Intro";

    bool introStarted;

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        new CharacterApplyDataBuilder().SetCostumes(null, 0).SetMainGlove(null).Build(GameManager.player);
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
    }

    public override void OnLeaveMode()
    {
        base.OnLeaveMode();
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
    }

    /// <summary>The scene begins when one can see it, and only once: whoever comes back knows it.</summary>
    void OnSceneChangeEnd(GameSceneData scene)
    {
        if (introStarted || SequenceManager.instance.Play(IntroSequenceName, GameManager.player, GameManager.enemy, 0, 1, PlayMode.StopAll, OnSequenceFinished).Length == 0)
            OnSequenceFinished(null);
        introStarted = true;
    }

    void OnSequenceFinished(Timeline? sequence)
    {
        LogManager.UserAction(LogBase.ActionName.INTRO_CUTSCENE03);
        GameManager.player.OrNull()?.Idle(Standing);
        UIPanelManager.instance.TellAll<UICharacterCreatePanel>(panel => panel.OnIntroSequenceFinished());
    }
}
