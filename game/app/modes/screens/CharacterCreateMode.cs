namespace Game.App.Modes;

/// <summary>The first boxer is made. The screen waits until the scene stands in the light.</summary>
[Mode(GameType.CharacterCreateMode)]
public sealed class CharacterCreateMode() : ScreenMode(LastBack.AsksToQuit)
{
    public override void OnEnterMode()
    {
        base.OnEnterMode();
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
    }

    public override void OnLeaveMode()
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        base.OnLeaveMode();
    }

    static void OnSceneChangeEnd(GameSceneData scene) => UIManager.instance.Notify("OnIntroSequenceFinished");
}
