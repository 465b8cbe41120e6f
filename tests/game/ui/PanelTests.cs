using Game.Tests.Features;

namespace Game.Tests.UI;

public sealed class PanelTests
{
    sealed class Page : UIPanelActivity
    {
        public static List<string> log = [];

        public override void OnEnter() => log.Add($"enter {panelName}");
        public override void OnExit() => log.Add($"exit {panelName}");
        public override void Refresh() => log.Add($"refresh {panelName}");
    }

    TestScreens _screens = null!;

    [SetUp]
    public void Open()
    {
        _screens = new();
        Page.log = [];
        foreach (var name in new[] { "A", "B" })
            _screens.panels.OnCustomLoad(new SceneObject(name, _screens.root).Add<Page>());
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void OnePanelLeavesBeforeTheNextComes()
    {
        foreach (var name in new[] { "A", "a", "B", "Nowhere" })
            _screens.panels.Show(name);
        Assert.That(Page.log, Is.EqualTo(new[] { "enter A", "refresh A", "exit A", "enter B" }));
        Assert.That((_screens.panels.current?.panelName, _screens.panels.IsPanelActive("A")), Is.EqualTo(("B", false)));
    }

    [Test]
    public void AnEmptyFrameIsNotSeenBeforeTheAnswer()
    {
        var page = _screens.panels.FindPanel("A")!;
        page.WaitsForAnswer = true;
        var content = page.sceneObject.Add<RenderPanel>();
        _screens.panels.BlockInput();
        _screens.panels.Show(page);
        _screens.Step(frames: 2);
        Assert.That(content.alpha, Is.Zero);
        _screens.panels.UnblockInput();
        _screens.Step(frames: 2);
        Assert.That(content.alpha, Is.EqualTo(1));

        _screens.panels.BlockInput();
        _screens.panels.ReleaseForNow();
        _screens.panels.UnloadUnusedAssets();
        _screens.panels.Show("A");
        _screens.Step(frames: 2);
        Assert.That((_screens.panels.current, content.alpha), Is.EqualTo((page, 1)), "what begins anew shows what it has");
    }

    /// <summary>He has reached one of two things, and then both.</summary>
    [TestCase(UIAchievementSwitchObject.AndOr.And, UIAchievementSwitchObject.ShowHide.Show, false, true)]
    [TestCase(UIAchievementSwitchObject.AndOr.Or, UIAchievementSwitchObject.ShowHide.Show, true, true)]
    [TestCase(UIAchievementSwitchObject.AndOr.And, UIAchievementSwitchObject.ShowHide.Hide, true, false)]
    [TestCase(UIAchievementSwitchObject.AndOr.Or, UIAchievementSwitchObject.ShowHide.Hide, false, false)]
    public void APartLooksAgainWhatThePlayerHasReachedWheneverItsPanelComes(UIAchievementSwitchObject.AndOr needed, UIAchievementSwitchObject.ShowHide way, bool before, bool after)
    {
        var part = new SceneObject("Part", _screens.panels.FindPanel("A")!.transform).Add<UIAchievementSwitchObject>();
        (part.andOr, part.showHide, part.achievements) = (needed, way, [7, 8]);
        foreach (var (reached, isSeen) in new[] { (new[] { 7 }, before), ([7, 8], after) })
        {
            Achievements.Reward(reached);
            _screens.panels.Show("A");
            Assert.That(part.sceneObject.isShown, Is.EqualTo(isSeen));
            _screens.panels.Show("B");
        }
        AchievementTable.Items.Clear();
    }

    [Test]
    public void PanelsThatNobodyCanReturnToGo()
    {
        _screens.panels.FindPanel("A")!.DontRemove = true;
        _screens.panels.OnCustomLoad(new SceneObject("C", _screens.root).Add<Page>());
        _screens.panels.ChangePanel("B");
        Assert.That(new[] { "A", "B", "C" }.Where(_screens.panels.Exist), Is.EqualTo(new[] { "A", "B" }));
    }

    [Test]
    public void InputIsFreeOnceEverybodyGaveItBack()
    {
        var panels = _screens.panels;
        panels.BlockInput();
        panels.BlockInput();
        panels.UnblockInput();
        Assert.That(panels.blockInputs, Is.True);
        panels.UnblockInput();
        panels.UnblockInput();
        Assert.That(panels.blockInputs, Is.False);
        panels.BlockInput();
        Assert.That(panels.blockInputs, Is.True, "too many releases are not remembered");
    }
}
