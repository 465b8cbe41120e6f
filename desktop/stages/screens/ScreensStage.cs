using System.Text;
using Engine;
using Game.Platform;
using Game.UI.Framework;
using Rules.Tables;
using Rules.Texts;
using Velmora.UI;

namespace Desktop;

/// <summary>Every panel and popup that exists, one after another. The arrow keys go on and back.</summary>
public sealed class ScreensStage : IStage
{
    public string Name => "screens";

    public void Open()
    {
        Configuration.SetLanguage(LangId.en_US);
        LoadTables();

        new GymStage().Open();
        AssetLoader.Load<SceneObject>("stages/Screens")!.Copy();
        UIManager.instance.InitWaitResponse();
        UIPanelManager.instance.Init();
        UIPopupManager.instance.Init();
    }

    static void LoadTables()
    {
        var folder = Path.Combine(Device.contentFolder, "files", "tables");
        XmlUtil.ParallelDecryptDeserializeAll(folder, "ffs", UsingFlags.Client, File.ReadAllText(Path.Combine(folder, "key.txt")).Trim(), out var message);
        XmlUtil.TableBuildAll(message, checkValidity: false);
    }
}
