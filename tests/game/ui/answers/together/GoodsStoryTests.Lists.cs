using System.Text.RegularExpressions;
using Engine;
using Game.UI.Framework.Lists;

namespace Game.Tests.UI.Answers.Together;

public sealed partial class GoodsStoryTests        // GoodsStoryTests.Lists.cs: what she has changed is changed wherever it shows
{
    private protected override void LookAfterAnswers(string what)
    {
        FillListsAnew(what);
        LookForOldGear(what);
    }

    /// <summary>A list knows all that its rows show: they say the same, and lead to the same, once she scrolls or chooses another one.</summary>
    void FillListsAnew(string what)
    {
        foreach (var list in Top.AllBelow<UIRecyclingScrollView>().Where(list => list.sceneObject.isShown).ToArray())
        {
            var shown = list.Items.Select(row => AllOf(row.target)).ToArray();
            list.RefreshAll();
            _screens.Step(0);
            foreach (var (before, row) in shown.Zip(list.Items))
                Assert.That(Looks.Changes(before, AllOf(row.target)).Where(change => !DaysLeft().IsMatch(change)), Is.Empty,
                    $"{Top.name}, {what}, row {row.index + 1} of {list.sceneObject.name}: what it showed, and what the list knows");
        }
    }

    /// <summary>No part of the screen holds a piece as it was, but to compare. Somebody else's may have the same number.</summary>
    void LookForOldGear(string what) => Assert.That(
        from part in Top.AllBelow<SceneComponent>()
        from field in part.GetType().GetFields(Declared)
        where field.Name != "before"
        from gear in field.GetValue(part) switch { GearItem one => [one], IEnumerable<GearItem> many => many, _ => [] }
        where GameItemManager.GetGearItemFromSn(gear.sn) is { } now && now.id == gear.id && StateOf(now) != StateOf(gear)
        select $"{part.sceneObject.name}: {part.GetType().Name}.{field.Name}", Is.Empty, $"{Top.name}, {what}: where gear is as it was before");

    /// <summary>Which options she keeps in a draw is told only when she leaves.</summary>
    static string StateOf(GearItem gear) => Regex.Replace(JsonMapper.ToJson(gear), "\"option_._lock\":.", "");

    /// <summary>The days left of a pass stand still until the next one begins.</summary>
    [GeneratedRegex("^/_remainTime ")]
    private static partial Regex DaysLeft();
}
