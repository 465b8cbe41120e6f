using Engine.Tests;
using Game.Features.Lobby.Alarms;
using Game.Tests.UI.Answers;

namespace Game.Tests.Features;

/// <summary>The red marks of the lobby.</summary>
public sealed class UrgentIconTests
{
    /// <summary>Whoever has just begun sees one at a time.</summary>
    [TestCase(1, "1", "3", "3")]
    [TestCase(30, "123", "345", "134")]
    public void OnlyThoseThatCameFirstShow(int level, string atFirst, string withoutTwo, string afterOneCameAgain)
    {
        using var screens = Told.OpenGame();
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Level = (short)level } } });
        var marks = Enumerable.Range(1, 5).Select(number => new SceneObject($"{number}", screens.root).Add<UIUrgentIcon>()).ToList();
        foreach (var mark in marks)
            _ = new SceneObject("mark", mark.transform);

        Show(1, 2, 3, 3, 4, 5);
        var seen = new List<string> { Lit() };
        marks[0].Show(false);
        marks[1].sceneObject.active = false;
        seen.Add(Lit());
        marks[4].Show(false);
        Show(1);
        seen.Add(Lit());

        Assert.That(seen, Is.EqualTo([atFirst, withoutTwo, afterOneCameAgain]));

        void Show(params int[] numbers)
        {
            foreach (var number in numbers)
                marks[number - 1].Show(true);
        }

        string Lit() => string.Concat(marks.Where(mark => mark.sceneObject.isShown && mark.transform[0].sceneObject.active).Select(mark => mark.sceneObject.name));
    }
}
