using System.Collections;
using System.Reflection;
using Engine;
using Game.UI.Framework.Lists;

namespace Game.Tests.UI.Answers.States;

public abstract partial class ScreenStates        // ScreenStates.Rows.cs: rows of lists show one thing after the other
{
    private protected const BindingFlags Declared = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Counts only together with a piece of gear: an empty place may have any.</summary>
    const string Wearer = "_selectedCharacterId";

    static readonly FieldInfo _fill = typeof(UIRecyclingScrollView).GetField("changeIndexCallback", Declared)!;

    /// <summary>What each row has shown last.</summary>
    readonly Dictionary<SceneObject, Dictionary<string, string>> _rows = [];

    /// <summary>Lists with what stands at their end.</summary>
    readonly HashSet<string> _scrolled = [];

    /// <summary>Nothing is left of what a row has shown before: it looks as a new one does, and a press on it leads to the same.</summary>
    void CompareRowsWithNewOnes(SceneObject tree, string state)
    {
        List<(UIRecyclingScrollView List, UIRecyclingListItem Row, int Index, SceneObject New)> pairs = [];
        foreach (var list in tree.AllBelow<UIRecyclingScrollView>().Where(list => list.sceneObject.isShown).ToArray())
        {
            var looks = list.Items.Select(row => Looks.InFull(row.target)).ToArray();
            foreach (var (place, row) in list.Items.Index())
            {
                var isChanged = _rows.TryGetValue(row.target, out var before) && Looks.Changes(before, looks[place]).Length > 0;
                _rows[row.target] = looks[place];

                // Whoever scrolls brings another entry into the same row. One of each list is enough for that.
                if (isChanged)
                    Add(list, row, row.index);
                else if (place == 0 && Looks.Changes(looks[0], looks[^1]).Length > 0 && _scrolled.Add($"{list.sceneObject.path} {string.Join(' ', looks[^1].Values)}"))
                    Add(list, row, list.Items[^1].index);
            }
        }
        if (pairs.Count == 0)
            return;

        foreach (var (list, row, index, _) in pairs.Where(pair => pair.Index != pair.Row.index))
            Fill(list, row, index);
        _screens.Step(0);
        var kept = pairs.ConvertAll(pair => AllOf(pair.Row.target));
        foreach (var (list, _, index, made) in pairs)
        {
            made.active = true;
            Fill(list, new(made), index);
        }
        _screens.Step(0);
        var anew = pairs.ConvertAll(pair => AllOf(pair.New));
        foreach (var (list, row, _, made) in pairs)
        {
            made.DestroyNow();
            Fill(list, row, row.index);
        }
        foreach (var ((list, _, index, _), old, now) in pairs.Zip(kept, anew))
            Assert.That(Looks.Changes(old, now), Is.Empty, $"{tree.name}, {state}, row {index + 1} of {list.sceneObject.name}: what it showed, and what a new one shows");

        void Add(UIRecyclingScrollView list, UIRecyclingListItem row, int index) => pairs.Add((list, row, index, list.listItemPrefab.Copy(list.transform)));

        static void Fill(UIRecyclingScrollView list, UIRecyclingListItem row, int index) => ((UIRecyclingScrollView.OnChangeIndexCallback)_fill.GetValue(list)!)(row, index);
    }

    /// <summary>Also what it knows of its entry. What belongs to every widget, as when it was pressed last, is its own.</summary>
    private protected static Dictionary<string, string> AllOf(SceneObject row)
    {
        var all = Looks.InFull(row).ToDictionary(one => one.Key[(one.Key.IndexOf('/', 1) is > 0 and var end ? end : one.Key.Length)..], one => one.Value);
        foreach (var part in row.AllBelow<SceneComponent>().Where(part => part.GetType().Namespace!.StartsWith("Game.Features", StringComparison.Ordinal)))
            foreach (var field in part.GetType().GetFields(Declared).Where(field => field.Name != Wearer))
                if (field.GetValue(part) is { } known && Say(known) is { Length: > 0 } says)
                    all[$"{part.sceneObject.name}: {part.GetType().Name}.{field.Name}"] = says;
        return all;
    }

    /// <summary>Of a record each number and text.</summary>
    static string Say(object known) => known switch
    {
        int or long or string => $"{known}",
        SceneComponent or SceneObject or Delegate or IEnumerable or Routine => "",
        _ => string.Join(' ', known.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Select(field => field.GetValue(known))
            .Where(value => value is int or long or string)),
    };
}
