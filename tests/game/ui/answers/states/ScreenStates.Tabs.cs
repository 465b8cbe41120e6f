using Engine;

namespace Game.Tests.UI.Answers.States;

public abstract partial class ScreenStates        // ScreenStates.Tabs.cs: what is left of a choice after a look at the next tab
{
    /// <summary>Buttons that only change the screen on which they are, where that has tabs, and the way there.</summary>
    readonly List<(Action Open, string Button)> _choices = [];

    /// <summary>Each choice by itself, at the end: nothing else is told of whoever has seen all tabs.</summary>
    internal void NoteForgotten()
    {
        foreach (var place in _choices.GroupBy(one => one.Open))
        {
            // Some screens keep the tab that was open last.
            Return(place.Key);
            if (_screens.panels.current.OrNull()?.panelName is { } screen)
            {
                _screens.panels.Hide();
                _screens.panels.Remove(screen);
            }
            if (place.Where(one => IsForgotten(one.Open, one.Button)).Select(one => one.Button).ToArray() is { Length: > 0 } forgotten)
                _lines.Add($"{Top.name}, a look at the next tab undoes {string.Join(", ", forgotten)}");
            LookTwice(place.Key);
        }
    }

    /// <summary>Behind each tab lists hold what they did, nothing doubled or lost.</summary>
    void LookTwice(Action open)
    {
        Return(open);
        var names = Top.AllBelow<UITabButton>().Where(tab => tab.enabled && tab.sceneObject.isShown).Select(tab => tab.sceneObject.name).Distinct().ToArray();
        var (first, again) = (Look(), Look());
        foreach (var (tab, before, now) in names.Zip(first, again))
            Assert.That(Looks.Changes(before, now), Is.Empty, $"{Top.name}, {tab}: at first, and when he looks again");

        Dictionary<string, string>[] Look() => Array.ConvertAll(names, name =>
        {
            Top.AllBelow<UITabButton>().Find(tab => tab.sceneObject.name == name)?.sceneObject.Send("OnClick");
            Wait();
            return Looks.Entries(Top);
        });
    }

    /// <summary>The open tab of each row, and the next one.</summary>
    static (UITabButton Open, UITabButton Next)[] TabsOf(SceneObject tree) =>
    [
        .. tree.AllBelow<UITabButton>().Where(tab => tab.enabled && tab.sceneObject.isShown).GroupBy(tab => tab.transform.parent)
            .Where(row => row.Any(tab => tab.isChecked) && row.Any(tab => !tab.isChecked)).Select(row => (row.First(tab => tab.isChecked), row.First(tab => !tab.isChecked))),
    ];

    bool IsForgotten(Action open, string button)
    {
        Return(open);
        if (ThingOf(button) is not { } choice || choice.Get<UITabButton>() != null)
            return false;

        var before = Looks.Of(Top);
        choice.Send("OnClick");
        Wait();
        return IsForgotten(before);
    }

    /// <param name="before">How it looked before he chose.</param>
    bool IsForgotten(Dictionary<string, string> before)
    {
        var (tabs, chosen) = (TabsOf(Top), Looks.Of(Top).Where(one => before.GetValueOrDefault(one.Key) != one.Value).ToArray());
        foreach (var tab in tabs.SelectMany(row => new[] { row.Next, row.Open }))
        {
            tab.sceneObject.Send("OnClick");
            Wait();
        }
        var left = tabs.Length > 0 ? Looks.Of(Top) : [];
        return tabs.Length > 0 && !Array.TrueForAll(chosen, one => left.GetValueOrDefault(one.Key) == one.Value);
    }
}
