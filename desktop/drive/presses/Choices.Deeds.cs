using System.Text.RegularExpressions;
using Engine;

namespace Desktop;

/// <summary>The presses that ask the server for something are done, one after the other: what the answer brings is told.</summary>
sealed partial class Choices
{
    /// <summary>Windows that follow each other, as a gift and the level that it brings.</summary>
    const int MostWindows = 5;

    readonly List<(string Name, Action Open, Action Press)> _deeds = [];

    /// <summary>What is open is left so for the next press there.</summary>
    Action? _opened;

    /// <summary>A line for each press that the walk has found: what it costs and gives, the windows that follow, and what has changed where it was pressed.</summary>
    public IEnumerable<string> Do()
    {
        WebCall.Use(_ears);
        MemoryManager.keepsAll = true;
        try
        {
            return [.. _deeds.Select(deed => (deed.Name, Parts: Do(deed.Open, deed.Press))).Where(deed => deed.Parts.Length > 0).Select(deed => string.Join('\t', [deed.Name, .. deed.Parts]))];
        }
        finally
        {
            MemoryManager.keepsAll = false;
            WebCall.Use(null);
        }
    }

    string[] Do(Action open, Action press)
    {
        if (_opened != open)
            Open(open);
        var (found, owned, followed) = (ReadTexts(), ReadBar(), new List<string>());
        _ears.Done.Clear();
        press();
        Settle();
        string[] last = [];
        for (var windows = 0; windows < MostWindows && UIPopupManager.instance.CurPopup is { } window && !Pressable.IsEnterLeftAlone && ReadTexts() is var now && !now.SequenceEqual(last); windows++)
        {
            if (!_ears.Done.IsEmpty)
                followed.AddRange([$"{window.sceneObject.name}:", .. now.Except(last)]);
            last = now;
            driver.Type(Key.Return);
            Settle();
        }
        Open(open);
        _opened = open;
        return _ears.Done.IsEmpty ? []
            : [$"does {string.Join(", ", _ears.Done.Distinct())}", .. ReadBar().Except(owned).Select(now => $"has {now}"), .. followed, "then:", .. ReadTexts().Except(found)];
    }

    /// <summary>The money in the bar, also behind a window that shows it in its own way.</summary>
    static string[] ReadBar() => [.. UIManager.instance.topMenu!.sceneObject.AllBelow<UIAssetItem>().Select(static counter => counter.AmountText)];

    void KeepDeed(string name, Action open, Action press, IEnumerable<string> asked)
    {
        if (asked.Any() && !asked.Any(one => Matches().IsMatch(one.Split('\t')[0])))
            _deeds.Add((name, open, press));
    }

    /// <summary>A match takes its time, and who leaves sees no more.</summary>
    [GeneratedRegex("(Game|Match|Battle|Player)(Start|Retry)?$|^GameAuth/")]
    private static partial Regex Matches();
}
