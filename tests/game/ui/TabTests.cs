namespace Game.Tests.UI;

public sealed class TabTests
{
    sealed class Page : UITabActivity
    {
        public static readonly IntentKey<string> Text = new();

        public static List<string> log = [];

        public override void OnEnterPanel() => log.Add($"enter {sceneObject.name} {Parcel?.Get(Text)}");
        public override void OnLeavePanel() => log.Add($"leave {sceneObject.name} {Parcel?.Get(Text)}");
        public override void OnClose() => log.Add($"close {sceneObject.name}");
    }

    sealed class Panel : UITabPanelActivity;

    TestScreens _screens = null!;
    Panel _panel = null!;

    [SetUp]
    public void Open()
    {
        _screens = new();
        Page.log = [];
        _panel = new SceneObject("Tabs", _screens.root).Add<Panel>();
        for (var i = 0; i < 4; i++)
            _panel.AddTabMenu($"{i}", new SceneObject($"Button{i}", _panel.transform).Add<UITabButton>(), new SceneObject($"{i}", _panel.transform).Add<Page>());
        _panel.OnEnter();
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void PagesAreLeftBeforeTheNextIsEntered()
    {
        Assert.That(_panel.SetTab(0, new() { { Page.Text, "a" } }), Is.True);
        _panel.SetTab(2, new() { { Page.Text, "b" } });
        Assert.That(_panel.SetTab(2, new() { { Page.Text, "c" } }), Is.False);
        _panel.SetTabEnterRefresh(2, new() { { Page.Text, "d" } });
        _panel.OnExit();

        Assert.That(Page.log, Is.EqualTo(new[] { "enter 0 a", "leave 0 a", "enter 2 b", "leave 2 b", "enter 2 d", "leave 2 d", "close 2" }));
        Assert.That(_panel.GetCurTab(), Is.Null);
    }

    [Test]
    public void OnlyTheSelectedPageShows()
    {
        _panel.SetTab(1, null);
        Assert.That(Enumerable.Range(0, 4).Select(i => (_panel.GetTab(i)!.TapPanelObject!.active, _panel.GetTab(i)!.TabButton!.isChecked)),
            Is.EqualTo(new[] { (false, false), (true, true), (false, false), (false, false) }));
        Assert.That(_panel.SetTab(9, null), Is.True);
        Assert.That(_panel.GetTab(1)!.TapPanelObject!.active, Is.False);
    }

    /// <summary>Why, as it was told last.</summary>
    [Test]
    public void AClosedTabStaysClosedAndSaysWhy()
    {
        var (tab, pressed) = (_panel.GetTab(1)!.TabButton!, 0);
        tab.onTrigger = _ => pressed++;
        tab.enabled = false;
        var said = new List<string>();
        foreach (var reason in new[] { "", "Not yet", "Too late", "" })
        {
            tab.SetDisableToastMessage(reason);
            tab.sceneObject.Send("OnClick");
            _screens.Step();
            said.Add(SceneObject.FindFirst<UIToast>() is { isPlaying: true } toast ? toast.labelText.Text : "");
            UIManager.instance.ResetToasts();
        }
        tab.enabled = true;
        tab.sceneObject.Send("OnClick");
        Assert.That((string.Join(", ", said), pressed), Is.EqualTo((", Not yet, Too late, Too late", 1)));
    }
}
