using System.Reflection;
using Engine;
using Game.UI.Framework.Lists;

namespace Game.Tests.UI.Answers.States;

public abstract partial class ScreenStates        // ScreenStates.Rows.cs: rows of lists show one thing after the other
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly FieldInfo _fill = typeof(UIRecyclingScrollView).GetField("changeIndexCallback", Declared)!;

    /// <summary>What each row has shown last.</summary>
    readonly Dictionary<SceneObject, Dictionary<string, string>> _rows = [];

    /// <summary>Nothing is left of what a row has shown before: it looks as a new one does, and a press on it leads to the same.</summary>
    void CompareRowsWithNewOnes(SceneObject tree, string state)
    {
        List<(UIRecyclingScrollView List, UIRecyclingListItem Row, SceneObject New)> pairs = [];
        foreach (var list in tree.AllBelow<UIRecyclingScrollView>().Where(list => list.sceneObject.isShown).ToArray())
            foreach (var row in list.Items)
            {
                var look = Looks.InFull(row.target);
                if (_rows.TryGetValue(row.target, out var before) && Looks.Changes(before, look).Length > 0)
                    pairs.Add((list, row, list.listItemPrefab.Copy(list.transform)));
                _rows[row.target] = look;
            }
        if (pairs.Count == 0)
            return;

        var kept = pairs.ConvertAll(pair => AllOf(pair.Row.target));
        foreach (var (list, row, made) in pairs)
        {
            made.active = true;
            Fill(list, new(made), row.index);
        }
        _screens.Step(0);
        var anew = pairs.ConvertAll(pair => AllOf(pair.New));
        foreach (var (list, row, made) in pairs)
        {
            made.Destroy();
            Fill(list, row, row.index);
        }
        foreach (var ((list, row, _), old, now) in pairs.Zip(kept, anew))
            Assert.That(Looks.Changes(old, now), Is.Empty, $"{tree.name}, {state}, row {row.index + 1} of {list.sceneObject.name}: what it showed, and what a new one shows");

        static void Fill(UIRecyclingScrollView list, UIRecyclingListItem row, int index) => ((UIRecyclingScrollView.OnChangeIndexCallback)_fill.GetValue(list)!)(row, index);
    }

    /// <summary>Also what it knows of its entry. What belongs to every widget, as when it was pressed last, is its own.</summary>
    static Dictionary<string, string> AllOf(SceneObject row)
    {
        var all = Looks.InFull(row).ToDictionary(one => one.Key[(one.Key.IndexOf('/', 1) is > 0 and var end ? end : one.Key.Length)..], one => one.Value);
        foreach (var part in row.AllBelow<SceneComponent>().Where(part => part.GetType().Namespace!.StartsWith("Game.Features", StringComparison.Ordinal)))
            foreach (var field in part.GetType().GetFields(Declared).Where(field => field.FieldType == typeof(int) || field.FieldType == typeof(long) || field.FieldType == typeof(string)))
                all[$"{part.sceneObject.name}: {part.GetType().Name}.{field.Name}"] = $"{field.GetValue(part)}";
        return all;
    }
}
