using System.Collections;
using Engine;
using Velmora.SceneManagement;

namespace Game.Tests.UI.Answers.States;

/// <summary>For those who go from scene to scene.</summary>
public abstract class WalkStates : ScreenStates
{
    /// <summary>Scenes and windows that have come.</summary>
    private protected readonly List<string> _steps = [];

    [SetUp]
    public void Leave()
    {
        // Each scene only says its name.
        foreach (var scene in GameSceneTable.Instance.scenes)
            (scene.gameMode, scene.panelName, scene.backgroundName, scene.cameraMode, scene.useFade) = ("", "", "", "", false);
        _ = new SceneObject("GameManager").Add<GameManager>();
        SceneProcessManager.instance.Init(new());
        GameManager.onSceneChangeBegin += scene => _steps.Add($"{scene.name}{With(GameManager.GetContext())}");
    }

    /// <summary>For others scenes are whole again.</summary>
    [TearDown]
    public void Return() => GameSceneTable.Release();

    /// <summary>To all that somebody tells now.</summary>
    private protected void HearOut()
    {
        while (UIStorytelling.isPlaying)
        {
            var story = SceneObject.FindFirst<UIStorytelling>()!;
            _screens.Step(1, frames: 6);
            _steps.Add($"'{string.Join(' ', story.sceneObject.AllBelow<StorySpeaker>().Select(speaker => speaker._line.text))}'");
            story.OnSkip();
            Wait();
        }
    }

    /// <summary>What is open, which closes.</summary>
    /// <param name="saysYes">As players close it.</param>
    private protected bool NoteWindow(bool saysYes = false)
    {
        if (_screens.popups.CurPopup is not { } window)
            return false;

        var texts = window.sceneObject.AllBelow<TextWidget>().Select(text => TextLayout.Strip(text.text ?? "").ReplaceLineEndings(" ")).Where(text => text.Length > 0);
        _steps.Add($"{window.sceneObject.name}: {string.Join(", ", texts.Take(3))}");
        if (saysYes)
            window.OnOK();
        else
            _screens.popups.CloseAllPopup();
        _screens.Pass();
        return true;
    }

    static string With(Intent? told) => told == null ? "" : string.Concat(told.Select(one => $", {one.Key} {one.Value switch
    {
        string or Enum or IConvertible => one.Value,
        ICollection all => all.Count,
        null => "none",
        GearItem gear => gear.id,
        _ => one.Value.GetType().Name,
    }}"));
}
