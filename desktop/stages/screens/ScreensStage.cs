using Engine;
using Velmora.UI;

namespace Desktop;

/// <summary>Every panel and popup that exists, one after another. The arrow keys go on and back.</summary>
public sealed class ScreensStage : IStage
{
    public string Name => "screens";

    public void Open()
    {
        StageTables.Load();

        new GymStage().Open();
        AssetLoader.Load<SceneObject>("stages/Screens")!.Copy();
        UIManager.instance.InitWaitResponse();
        UIPanelManager.instance.Init();
        UIPopupManager.instance.Init();
    }
}
