using Game.Features.Bosses.Fight;
using Game.Features.Bosses.Fight.Prompts;

namespace Game.Tests.Features.Bosses;

/// <summary>What boss fights ask of the player between the punches.</summary>
public sealed class PromptTests
{
    TestScreens _screens = null!;

    static QuickTimeEventManager Manager => QuickTimeEventManager.instance;

    [SetUp]
    public void Open()
    {
        _screens = new();
        (Manager.CurrentQTEType, Manager.IsCalculatingScoreFinished) = (eBossBattleQTEType.QteTypeB, false);
        Manager.OnReset();
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    /// <summary>Two seconds, of which the last half counts. The first press decides.</summary>
    [TestCase(1.6f, true)]
    [TestCase(1.0f, false)]
    public void TheRightMomentIsAtTheEnd(float pressed, bool isRight)
    {
        var prompt = Ask(eBossBattleQTEType.QteTypeB, seconds: 2, window: 0.5f, score: 100);
        Manager.CurrentQteTargetScore = 100;
        _screens.Step(0.05f, (int)(pressed / 0.05f) + 1);
        Assert.That(prompt.IsRightMoment, Is.EqualTo(isRight));

        prompt.OnClickQTEButton();
        prompt.OnClickQTEButton();
        Assert.That((Manager.IsQTESuccess, Manager.CurrentQteCalculatingScore, prompt._successObject.active), Is.EqualTo((isRight, isRight ? 100 : 0, isRight)));
    }

    /// <summary>He has just hammered on the same key for the prompt before.</summary>
    [Test]
    public void WhoeverStillPressesMissesNothing()
    {
        var prompt = Ask(eBossBattleQTEType.QteTypeB, seconds: 2, window: 0.5f, score: 100);
        for (var press = 0; press < 3; press++)
        {
            _screens.Step(0.1f);
            prompt.OnClickQTEButton();
        }
        Assert.That(prompt.IsAsking);
    }

    [Test]
    public void EachPressCountsUntilTheScoreStands()
    {
        var prompt = Ask(eBossBattleQTEType.QteTypeA, seconds: 1, window: 0, score: 10);
        Manager.CurrentQteTargetScore = 30;
        for (var press = 1; press <= 3; press++)
        {
            Assert.That(Manager.IsQTESuccess, Is.False);
            prompt.OnClickQTEButton();
        }
        Assert.That(Manager.IsQTESuccess);

        Manager.IsCalculatingScoreFinished = true;
        prompt.OnClickQTEButton();
        Assert.That(Manager.CurrentQteCalculatingScore, Is.EqualTo(30));
        Manager.EndQuickTimeEvent();
        Assert.That(Manager.TotalQTEScore, Is.EqualTo(30));
    }

    /// <summary>Three presses are enough, and at the end of its time it says so.</summary>
    [TestCase(2, false)]
    [TestCase(3, true)]
    public void ItSaysWhetherThePressesWereEnough(int presses, bool areEnough)
    {
        var prompt = Ask(eBossBattleQTEType.QteTypeA, seconds: 1, window: 0, score: 10);
        Manager.CurrentQteTargetScore = 30;
        for (var press = 0; press < presses; press++)
            prompt.OnClickQTEButton();
        for (var frame = 0; frame < 30 && prompt._backgroundObject.active; frame++)
            _screens.Step(0.05f);
        Assert.That((prompt._successObject.active, prompt._failObject.active), Is.EqualTo((areEnough, !areEnough)));
    }

    [TestCase(30, 7, 50)]
    [TestCase(29, 8, 0)]
    public void TheBossGoesOnAsThePromptHasLeftHim(int score, int skill, int bonus)
    {
        (Manager.CurrentQteTargetScore, Manager.CurrentQteCalculatingScore) = (30, score);
        var next = BossBattleFightMode.Settle(new() { SuccessSkill_ID = 7, FailureSkill_ID = 8, InGameBonusScore = 50 });
        Assert.That((next, Manager.CurrentQteCalculatingScore), Is.EqualTo((skill, bonus)));
    }

    UIQuickTimeEventButton Ask(eBossBattleQTEType type, float seconds, float window, int score)
    {
        var node = new SceneObject("Prompt", _screens.root);
        var prompt = node.Add<UIQuickTimeEventButton>();
        SceneObject Part(string name) => new(name, node.transform);
        (prompt._backgroundObject, prompt._successObject, prompt._failObject) = (Part("Ask"), Part("Yes"), Part("No"));
        prompt.Init(type, default, seconds, window, score);
        prompt.IsButtonEnabled = true;
        return prompt;
    }
}
