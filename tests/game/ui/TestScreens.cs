using Engine.Tests;
using Game.Tests.UI.Answers;

namespace Game.Tests.UI;

/// <summary>The game's real templates on an empty screen, without a window.</summary>
sealed class TestScreens : IDisposable
{
    readonly TestFolder _folder = new();
    readonly TestLoop _loop;

    /// <param name="country">Where the player lives: some countries have laws of their own.</param>
    public TestScreens(string country = "US")
    {
        GameAssembly.Load();
        MemoryManager.keepsAll = true;
        _loop = new(new()
        {
            contentFolder = OwnContent.Folder, keepsAssets = true, userFolder = _folder.path, cacheFolder = _folder.path,
            device = new Dictionary<string, string> { ["country"] = country },
        });
        Told.Forget();
        XmlUtil.ReleaseTables();
        Configuration.SetLanguage(Told.language);
        var screen = new SceneObject("Screen") { layer = Layers.Number("UI") };
        screen.Add<ScreenRoot>();
        new SceneObject("Camera", screen.transform) { layer = screen.layer }.Add<UiCamera>();
        root = screen.transform;
        UIManager.instance.InitWaitResponse();
    }

    public Transform root { get; }
    public UIPopupManager popups => UIPopupManager.instance;
    public UIPanelManager panels => UIPanelManager.instance;

    /// <summary>Only the last of these frames is drawn: nobody looks at those before.</summary>
    public void Step(float seconds = 1 / 32f, int frames = 1)
    {
        Pass(seconds, frames - 1);
        _loop.Step(seconds);
    }

    /// <summary>Nobody looks at any of these frames.</summary>
    public void Pass(float seconds = 1 / 32f, int frames = 1)
    {
        Sight.isWatched = false;
        _loop.Step(seconds, frames);
        Sight.isWatched = true;
    }

    /// <summary>Until the popup on top has appeared.</summary>
    public void Settle() => Step(frames: 12);

    /// <summary>Before each click: what the last one brought can be seen still.</summary>
    public event Action? onClick;

    /// <summary>What a finger does to a node of the popup on top, or else of the panel.</summary>
    public void Click(string name)
    {
        onClick?.Invoke();
        var node = (popups.CurPopup?.sceneObject ?? panels.current!.sceneObject).AllBelow<Transform>().Find(t => t.sceneObject.name == name);
        Assert.That(node?.sceneObject.isShown, Is.True, $"{name} shows");
        node!.sceneObject.Send("OnClick");
        Step();
    }

    public bool Shows(string name) =>
        popups.CurPopup!.sceneObject.AllBelow<Transform>(hiddenToo: true).Exists(t => t.sceneObject is { isShown: true } node && node.name == name);

    public static Intent Message(eCommonPopupType type) =>
        new() { { UIPopupActivity.TITLE, "Title" }, { UIPopupActivity.CONTENTS, "Text" }, { UICommonPopup.POPUP_TYPE, type } };

    public void Dispose()
    {
        _loop.Dispose();

        // A copy of the last picture may still be on its way there.
        SpinWait.SpinUntil(static () => !TextureExtensions.isAtDisk, 5000);
        _folder.Dispose();
        Prompts.current = new();
    }
}
