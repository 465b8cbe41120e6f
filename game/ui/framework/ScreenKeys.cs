namespace Game.UI.Framework;

/// <summary>The tab of a screen that has some of its own kind.</summary>
public interface IScreenTab
{
    /// <summary>Its page shows.</summary>
    bool isOpen { get; }
}

/// <summary>Has these keys, though it is no panel and no popup: what stands before the lobby.</summary>
public interface IEarlyScreen;

/// <summary>May want Enter for a button of its own choice.</summary>
public interface ITakesEnter
{
    /// <summary>False while it wants none.</summary>
    bool PressMarked();
}

/// <summary>
/// The keys that all screens share: Enter presses the main action, Tab opens the next tab, the arrows move the list under the mouse
/// or else the first one, F1 opens the help. The topmost popup has them, else the panel. Escape belongs to the back key.
/// </summary>
public sealed class ScreenKeys : SceneComponent
{
    /// <summary>The yellow button: a screen has one.</summary>
    const string MainAction = "main";

    protected override void EachFrame()
    {
        if (!Keyboard.anyDown || !IsListening || Top is not { } screen)
            return;

        if (Keyboard.Down(Key.Return) || Keyboard.Down(Key.PadEnter))
        {
            if (!SceneObject.FindAll<ITakesEnter>(hiddenToo: true).Exists(static taker => taker.PressMarked()))
                PressMain(screen.AllBelow<UICustomButton>().FindAll(static button => button.isEnabled));
        }
        else if (Keyboard.Down(Key.Tab))
            OpenNextTab(screen);
        else if (Keyboard.Down(Key.F1))
            UIManager.instance.ShowHelpPopup();
        else if (Keyboard.Down(Key.Up) || Keyboard.Down(Key.Down) || Keyboard.Down(Key.Left) || Keyboard.Down(Key.Right))
            MoveList(screen, Keyboard.Down(Key.Up) || Keyboard.Down(Key.Left) ? -1 : 1);
    }

    /// <summary>In the ring the keys are the boxer's while no window lies over it, in a line of text the writer's.</summary>
    static bool IsListening =>
        (!GameManager.IsFightMode || UIPopupManager.isAnyOpen)
        && UIInput.selection == null && !UIWaitResponse.waiting && GameManager.sceneManager is not { isDone: false };

    static SceneObject? Top =>
        UIPopupManager.available && UIPopupManager.instance.CurPopup is { isGone: false } popup ? popup.sceneObject
        : UIPanelManager.available && UIPanelManager.instance.current is { isGone: false } panel ? panel.sceneObject
        : (SceneObject.FindFirst<IEarlyScreen>() as SceneComponent)?.sceneObject;

    /// <summary>Where nothing is yellow the only button is the main one.</summary>
    static void PressMain(List<UICustomButton> buttons) =>
        Press(buttons.Exists(static button => button.normalSprite == MainAction) || buttons.Count > 1 ? buttons.Where(static button => button.normalSprite == MainAction) : buttons);

    /// <summary>The first that a finger could press now: what a lesson or a cover hides can't be reached by keys either.</summary>
    static void Press(IEnumerable<SceneComponent> buttons)
    {
        List<SceneObject> all = [.. buttons.Select(static button => button.sceneObject)];

        // But no toast takes a key from what it lies over.
        if (!all.Exists(IsReachable) && UIManager.available)
            UIManager.instance.HoldToasts();
        all.Find(IsReachable)?.Send("OnClick");
    }

    static void OpenNextTab(SceneObject screen)
    {
        var tabs = screen.AllBelow<UIToggle>().Where(static tab => tab.group != 0).GroupBy(static tab => tab.group).FirstOrDefault()?.ToList();
        if (tabs is { Count: > 1 })
            Press(After(tabs, static tab => tab.value));
        else if (screen.AllBelow<UITabButton>() is { Count: > 1 } pages)
            Press(After(pages, static page => page.isChecked));
        else if (screen.AllBelow<IScreenTab>() is { Count: > 1 } own)
            Press(After(own, static tab => tab.isOpen).Cast<SceneComponent>());
    }

    static IEnumerable<T> After<T>(List<T> tabs, Predicate<T> isOn)
    {
        var at = tabs.FindIndex(isOn);
        return tabs.Skip(at + 1).Concat(tabs.Take(Math.Max(at, 0)));
    }

    static void MoveList(SceneObject screen, int rows)
    {
        var list = TouchDispatcher.hovered?.GetAbove<ScrollMotion>() ?? screen.AllBelow<ScrollMotion>().Find(static list => list.shouldMove);
        list?.Scroll(-rows * 0.5f);
    }

    static bool IsReachable(SceneObject button)
    {
        if (button.GetBelow<Widget>() is not { panel: { } panel } widget || UiCamera.ForLayer(panel.layer)?.camera is not { } camera)
            return false;

        var corners = widget.worldCorners;
        var pixel = camera.WorldToScreen((corners[0] + corners[2]) / 2);
        for (var at = TouchDispatcher.Pick(new(pixel.X, pixel.Y))?.transform; at is not null; at = at.parent)
            if (ReferenceEquals(at.sceneObject, button))
                return true;
        return false;
    }
}
