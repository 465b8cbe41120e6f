using Engine;
using Velmora.UI;

namespace Desktop;

/// <summary>Every panel and popup that exists, one after another. The arrow keys go on and back.</summary>
public sealed class ScreensStage : IStage
{
    public string Name => "screens";

    /// <summary>For the player whose screens they are: who he is comes from a login.</summary>
    public bool NeedsServer => true;

    public void Open()
    {
        StageTables.Load();

        new GymStage().Open();
        MakeScreen();
    }

    /// <summary>For popups that a stage opens by itself.</summary>
    public static void OpenEmpty()
    {
        var walk = MakeScreen();
        (walk.enabled, walk.panel.active, walk.title.text) = (false, false, "");
    }

    static ScreenWalk MakeScreen()
    {
        var screen = AssetLoader.Load<SceneObject>("stages/Screens")!.Copy();
        UIManager.instance.InitWaitResponse();
        UIPanelManager.instance.Init();
        UIPopupManager.instance.Init();
        return screen.Get<ScreenWalk>()!;
    }
}
