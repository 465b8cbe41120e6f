namespace Game.App.Modes.Screens;

/// <summary>The map of the arcade's opponents.</summary>
[Mode(GameType.ArcadeWorldMap)]
public sealed class ArcadeWorldMapMode : ScreenMode
{
    bool _finishedAllSequences;

    public override bool isShowPlayer => false;

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        Initialization();
        _finishedAllSequences = false;
    }

    /// <summary>The map has opened.</summary>
    public void OnFinishedAllSequences() => _finishedAllSequences = true;

    public override bool DismissMode() => _finishedAllSequences;
}
