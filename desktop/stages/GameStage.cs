using Engine;

namespace Desktop;

/// <summary>The game itself.</summary>
public sealed class GameStage : IStage
{
    public string Name => "game";
    public bool NeedsServer => true;

    public void Open() => Scenes.Load("CI");
}
