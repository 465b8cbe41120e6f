using Engine.Tests;

namespace Game.Tests.UI;

public sealed class ListTests
{
    TestLoop _loop = null!;
    UIRecyclingScrollView _list = null!;
    List<int> _bound = null!;

    /// <summary>Two columns of 100 × 100 in a view 350 high.</summary>
    [SetUp]
    public void Open()
    {
        _loop = new();
        _bound = [];
        var root = new SceneObject("Screen");
        root.Add<ScreenRoot>();
        new SceneObject("Camera", root.transform).Add<UiCamera>();

        var row = new SceneObject("Row", root.transform);
        (row.Add<UISprite>().width, row.Get<UISprite>()!.height) = (100, 100);
        row.active = false;

        var node = new SceneObject("List", root.transform);
        var panel = node.Add<RenderPanel>();
        (panel.clipping, panel.baseClipRegion) = (ClipMode.SoftClip, new(0, 0, 200, 350));
        _list = node.Add<UIRecyclingScrollView>();
        _list.movement = ScrollMotion.Movement.Vertical;
        _list.cellWidth = 100;
        _list.cellHeight = 100;
        _list.lineCount = 2;
        _list.listItemPrefab = row;
        _loop.Step();
    }

    [TearDown]
    public void Close() => _loop.Dispose();

    void Fill(int count) => _list.Initialization(count, (_, index) => _bound.Add(index));

    int[] Shown => [.. _list.Items.Select(i => i.index)];

    [TestCase(0, 0)]
    [TestCase(5, 450)]
    [TestCase(9, 800)]
    public void AThingInALineComesToTheMiddle(int index, float moved)
    {
        var node = new SceneObject("Line", _list.transform.parent!);
        var panel = node.Add<RenderPanel>();
        (panel.clipping, panel.baseClipRegion) = (ClipMode.SoftClip, new(0, 0, 200, 100));
        var line = node.Add<ScrollView>();
        line.movement = ScrollMotion.Movement.Horizontal;
        for (var i = 0; i < 10; i++)
        {
            var picture = new SceneObject("Picture", node.transform).Add<UISprite>();
            (picture.width, picture.height, picture.transform.localPosition) = (100, 100, new(100 * i, 0, 0));
        }
        _loop.Step();
        line.ResetPosition();
        var start = line.transform.localPosition.X;

        line.NaturalHorizontalScroll(line.transform[index], strength: 8);
        Assert.That(line.transform.localPosition.X, Is.EqualTo(start), "one sees what lies before");
        for (var frame = 0; frame < 200; frame++)
            _loop.Step();
        Assert.That(start - line.transform.localPosition.X, Is.EqualTo(moved).Within(12));
    }

    /// <summary>The copy of an entry shows only while the list has scrolled the entry itself away, at the end behind which it is.</summary>
    [TestCase(0, true, -1)]
    [TestCase(20, false, 0)]
    [TestCase(60, true, 1)]
    public void APinnedEntryNeverGetsOutOfSight(int at, bool isCopyShown, int end)
    {
        var copy = new SceneObject("Copy", _list.transform.parent!);
        Fill(100);
        _list.Pin(copy, 24);
        Assert.That(_list.ItemCount, Is.EqualTo(12), "the room below the list is filled too");
        _loop.Step();
        _list.MoveTo(at);
        _loop.Step();

        Assert.That(copy.active, Is.EqualTo(isCopyShown));
        if (isCopyShown)
            Assert.That(Math.Sign(copy.transform.localPosition.Y), Is.EqualTo(end));
    }

    [Test]
    public void AFewObjectsShowAThousandEntries()
    {
        Fill(1000);
        Assert.That(Shown, Is.EqualTo(Enumerable.Range(0, 10)));
        Assert.That(_list.transform.childCount, Is.EqualTo(12), "two more span the content");

        _bound.Clear();
        _list.MoveRelative(new(0, 20, 0));
        Assert.That(_bound, Is.Empty, "a fifth of a cell moves nothing");
        _list.MoveRelative(new(0, 230, 0));
        Assert.That(Shown, Is.EqualTo(Enumerable.Range(2, 10)));
        Assert.That(_bound, Is.EquivalentTo(new[] { 10, 11 }));
        foreach (var item in _list.Items)
            Assert.That(item.target.transform.localPosition, Is.EqualTo(_list.GetItemPosition(item.index)));

        _bound.Clear();
        _list.MoveRelative(new(0, -250, 0));
        Assert.That(Shown, Is.EqualTo(Enumerable.Range(0, 10)));
        Assert.That(_bound, Is.EquivalentTo(new[] { 0, 1 }));

        _list.MoveRelative(new(0, 149, 0));
        _list.MoveRelative(new(0, 10, 0));
        Assert.That(Shown[^1], Is.EqualTo(11), "the view came to rest on the edge of the next line");
    }

    /// <summary>As a long line of a chat, of which the end is still in view.</summary>
    [Test]
    public void AnEntryThatReachesDownStaysUntilItsEndHasGone()
    {
        _list.overhang = 2;
        Fill(100);
        _list.MoveRelative(new(0, 950, 0));
        Assert.That(Shown[0], Is.LessThanOrEqualTo(14));
        _list.MoveRelative(new(0, -300, 0));
        Assert.That(Shown[0], Is.LessThanOrEqualTo(8));
        Assert.That(Shown[^1], Is.GreaterThanOrEqualTo(19));
    }

    [Test]
    public void AListCanBeSentToAnEntryAndSaysWhenItIsThere()
    {
        Fill(100);
        var ended = 0;
        _list.AutoScroll(5000, Spring.AtOnce, () => ended++);
        _loop.Step(frames: 3);
        Assert.That((Shown[^1], _list.IsAtEnd(), ended), Is.EqualTo((99, true, 1)));

        _list.AutoScroll(0, 3, () => ended++);
        _loop.Step(frames: 2);
        _list.StopSpring();
        _loop.Step();
        Assert.That(ended, Is.EqualTo(2), "whoever takes hold of the list ends the way too");
        Assert.That(_list.disableDragIfFits, Is.False);
    }

    /// <summary>As the chosen country among all.</summary>
    [TestCase(0, 0)]
    [TestCase(50, 2375)]
    [TestCase(99, 4650)]
    public void TheEntryThatAListGoesToIsInTheMiddle(int index, float moved)
    {
        Fill(100);
        var start = _list.transform.localPosition.Y;
        _list.AutoScroll(index, Spring.AtOnce);
        _loop.Step(frames: 3);
        Assert.That(_list.transform.localPosition.Y - start, Is.EqualTo(moved).Within(1));
    }

    /// <summary>Whoever comes back to its last entry finds no gap above the first.</summary>
    [Test]
    public void AListThatFitsStaysAtItsStart()
    {
        Fill(4);
        _loop.Step(frames: 2);
        var start = _list.transform.localPosition.Y;
        _list.MoveTo(3);
        Assert.That(_list.transform.localPosition.Y, Is.EqualTo(start));

        _list.AutoScroll(3, Spring.AtOnce);
        _loop.Step(frames: 3);
        Assert.That(_list.transform.localPosition.Y, Is.EqualTo(start));
    }

    /// <summary>As when a letter among many is taken: whoever is at the end stays there, and the rest at his place.</summary>
    [TestCase(99, -1)]
    [TestCase(50, 0)]
    public void AListThatLosesAnEntryStaysWhereItIs(int at, int moved)
    {
        Fill(100);
        _list.MoveTo(at);
        _loop.Step(frames: 2);
        var before = Shown;
        Fill(99);
        _loop.Step(frames: 2);
        Assert.That(Shown, Is.EqualTo(before.Select(entry => entry + moved)));
    }

    [Test]
    public void AShorterListShowsWhatIsLeft()
    {
        Fill(100);
        _list.MoveTo(99);
        Fill(4);
        _loop.Step(frames: 2);
        Assert.That(Shown, Is.EqualTo(new[] { 0, 1, 2, 3 }));
        Assert.That(_list.transform.childCount, Is.EqualTo(6));
    }

    /// <summary>Meanwhile the list may have lost entries.</summary>
    [TestCase(100)]
    [TestCase(50)]
    public void WhoeverComesBackSeesTheEndAgain(int left)
    {
        Fill(100);
        _list.MoveTo(99);
        var end = _list.stand;
        Fill(1);
        Fill(left);
        _loop.Step();
        _list.stand = end;
        _loop.Step(frames: 2);
        Assert.That(_list.IsInView(left - 1));
    }
}
