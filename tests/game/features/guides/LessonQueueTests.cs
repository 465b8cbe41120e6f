using Engine;
using Game.Features.Guides.Intro;
using Game.Features.Guides.Steps;
using Game.Tests.UI;
using Game.Tests.UI.Answers;
using static Game.Features.Guides.Intro.IntroTutorialManager;

namespace Game.Tests.Features.Guides;

/// <summary>Lessons that point at something, and those in the ring.</summary>
public sealed class LessonQueueTests
{
    TestScreens _screens = null!;

    [SetUp]
    public void Open()
    {
        _screens = Told.OpenGame();
        foreach (var lessons in new[] { "Tutorials", "FirstLessons" })
            AssetLoader.Load<SceneObject>($"prefabs/tutorials/{lessons}")!.Copy(_screens.root);
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void ALessonWaitsForAWindowAndComesOnce()
    {
        var lessons = TutorialManager.instance;
        foreach (var lesson in new[] { "Gloves", "ArcadeNpcSelect" })
        {
            UIPopupUtil.ShowCommonPopup("Title", "Text");
            Assert.That((lessons.ShowOnce(lesson), lessons.isTutorial, lessons.reservationTutorial), Is.EqualTo((true, false, lesson)));
            _screens.Settle();
            _screens.popups.CloseAllPopup();
            _screens.Step(frames: 30);
            lessons.Stop();
            Assert.That((lessons.reservationTutorial, lessons.isTutorial, lessons.ShowOnce(lesson)), Is.EqualTo(("", false, false)), "it had its turn");
        }
    }

    /// <summary>Whoever has a boxer practises one lesson; the next bout has all of them again.</summary>
    [Test]
    public void OneLessonIsPractisedAndForgotten()
    {
        var lessons = IntroTutorialManager.instance;
        lessons.Practise("GetUp");
        Assert.That((lessons.isPractice, lessons.isFirstBout, lessons.SkipOpponentDamage()), Is.EqualTo((true, false, false)));
        lessons.StartIngameTutorial();
        Assert.That((Shown(), lessons.Next()), Is.EqualTo(("GetUp", true)));

        lessons.GoOn();
        Assert.That((lessons.isPractice, lessons.TutorialEndDestination), Is.EqualTo((false, eTutorialEndDestinationType.Default)));
        lessons.StartIngameTutorial();
        var all = new List<string>();
        do
            all.Add(Shown());
        while (!lessons.Next());
        Assert.That(all, Is.EqualTo(new[] { "Jab", "Straight", "Hook", "Dodge", "Guard", "MegaPunch" }));

        string Shown() => lessons.sceneObject.AllBelow<TutorialBase>().Single().sceneObject.name;
    }

    /// <summary>At each thing once, and at all of them again when the lesson begins anew.</summary>
    [Test]
    public void TheCoachPointsAnewInANewLesson()
    {
        var lesson = GearUpgradeTutorialManager.instance;
        var button = new SceneObject("Button", _screens.root).Add<Widget>().sceneObject;
        for (var time = 0; time < 2; time++)
        {
            lesson.StartTutorial([1]);
            foreach (var isNew in new[] { true, false })
            {
                lesson.PointAt(button);
                Assert.That(TutorialUI.instance?.disableObject.active ?? false, Is.EqualTo(isNew));
                TutorialUI.instance!.Reset();
            }
            lesson.FinishTutorial();
        }
    }
}
