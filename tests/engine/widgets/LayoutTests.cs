using System.Numerics;

namespace Engine.Tests;

public sealed class LayoutTests
{
    [TestCase(1280, 720, 590, 335, 690, 385)]
    [TestCase(2560, 1440, 1180, 670, 1380, 770)]
    [TestCase(1000, 720, 461, 340, 539, 380)]
    public void TheDesignFitsEveryWindow(int width, int height, float left, float bottom, float right, float top)
    {
        using var screen = new TestScreen(width, height);
        var sprite = screen.Add<UITexture>(0, 0, 100, 50);
        screen.Step();
        Assert.That(screen.PixelsOf(sprite), Is.EqualTo(new Vector4(left, bottom, right, top)));
    }

    [Test]
    public void EdgesFollowTheirAnchors()
    {
        using var screen = new TestScreen();
        var frame = screen.Add<Widget>(100, 50, 300, 200);
        var filling = screen.Add<Widget>(parent: frame.transform);
        var badge = screen.Add<Widget>(width: 20, height: 20);
        filling.left.Set(frame.transform, 0, 10);
        filling.right.Set(frame.transform, 1, -10);
        filling.bottom.Set(frame.transform, 0.5f);
        badge.right.Set(filling.transform, 1);
        badge.top.Set(screen.root.transform, 1, -5);
        filling.ResetAndUpdateAnchors();
        badge.ResetAndUpdateAnchors();
        Assert.That((filling.width, filling.height, filling.transform.localPosition), Is.EqualTo((280, 100, new Vector3(0, 50, 0))));

        frame.width = 400;
        frame.transform.localPosition = new(0, 0, 0);
        screen.Step();
        Assert.That((filling.width, badge.width, badge.transform.localPosition), Is.EqualTo((380, 20, new Vector3(180, 345, 0))), "one that hangs on another comes after it");
    }

    [Test]
    public void WhatIsTiedToASideFollowsItWhenTheWindowBecomesWider()
    {
        using var screen = new TestScreen();
        var (onScreen, onPanel) = (screen.Add<Widget>(width: 20), screen.Add<Widget>(width: 20));
        onScreen.right.Set(screen.root.transform, 1);
        onPanel.right.Set(screen.panel.transform, 1);
        onScreen.ResetAndUpdateAnchors();
        onPanel.ResetAndUpdateAnchors();
        screen.Step(frames: 3);

        Backend.graphics.window = new(0, 0, 1600, 720);
        screen.Step();

        Assert.That((onScreen.transform.localPosition.X, onPanel.transform.localPosition.X), Is.EqualTo((790f, 790f)));
    }

    [Test]
    public void AKeptShapeFollowsItsLeadingSide()
    {
        using var screen = new TestScreen();
        var picture = screen.Add<Widget>(width: 200, height: 100);
        picture.keepAspectRatio = AspectSource.BasedOnWidth;

        picture.width = 300;
        Assert.That(picture.height, Is.EqualTo(150));
        picture.aspectRatio = 1;
        Assert.That((picture.width, picture.height), Is.EqualTo((300, 300)));
    }

    [Test]
    public void ATooltipStaysOnTheScreen()
    {
        using var screen = new TestScreen();
        var tip = screen.Add<Widget>(width: 200, height: 80);
        tip.pivot = Pivot.BottomLeft;
        tip.KeepOnScreen(screen.root.transform.ToWorld(new(600, 400, 0)));
        Assert.That(screen.PixelsOf(tip), Is.EqualTo(new Vector4(1080, 640, 1280, 720)));
    }

    [TestCase(20, 60, 0)]
    [TestCase(-30, 50, 30)]
    [TestCase(10, 160, -10)]
    public void ContentIsConstrainedToAnArea(float from, float to, float expected)
    {
        Assert.That(RenderPanel.ConstrainRect(new(from), new(to), default, new(100)), Is.EqualTo(new Vector2(expected)));
    }

    [TestCase(Pivot.TopLeft, "A0,0 C100,0 D200,0 E0,-80 F100,-80")]
    [TestCase(Pivot.Bottom, "A-100,80 C0,80 D100,80 E-100,0 F0,0")]
    public void AGridLeavesHiddenChildrenOut(Pivot pivot, string expected)
    {
        using var screen = new TestScreen();
        var grid = new SceneObject("Grid", screen.panel.transform).Add<UIGrid>();
        grid.cellWidth = 100;
        grid.cellHeight = 80;
        grid.maxPerLine = 3;
        grid.pivot = pivot;
        foreach (var name in "ABCDEF")
            new SceneObject($"{name}", grid.transform).active = name != 'B';

        grid.Reposition();

        Assert.That(string.Join(' ', grid.Children().Select(c => $"{c.sceneObject.name}{c.localPosition.X},{c.localPosition.Y}")), Is.EqualTo(expected));
    }

    [TestCase(Pivot.Left, false, "E0,-80 F100,-80")]
    [TestCase(Pivot.Center, false, "E100,-80 F200,-80")]
    [TestCase(Pivot.Right, true, "E-200,-80 F-300,-80")]
    public void ALastLineThatIsNotFullLiesWhereItShould(Pivot last, bool flip, string expected)
    {
        using var screen = new TestScreen();
        var grid = new SceneObject("Grid", screen.panel.transform).Add<UIGridAdvanced>();
        grid.cellWidth = 100;
        grid.cellHeight = 80;
        grid.maxPerLine = 4;
        grid.lastPivot = last;
        grid.flipX = flip;
        grid.scaleList = [new() { index = 5, scale = 0.5f }];
        foreach (var name in "ABCDEF")
            _ = new SceneObject($"{name}", grid.transform);

        grid.Reposition();

        Assert.That(string.Join(' ', grid.Children().Skip(4).Select(c => $"{c.sceneObject.name}{c.localPosition.X},{c.localPosition.Y}")), Is.EqualTo(expected));
        Assert.That(grid.transform.localScale.X, Is.EqualTo(0.5f));
    }

    [Test]
    public void TitleBarsStandBetweenTheLines()
    {
        using var screen = new TestScreen();
        var grid = new SceneObject("Grid", screen.panel.transform).Add<UITitleBarGrid>();
        grid.cellWidth = 100;
        grid.cellHeight = 100;
        grid.maxPerLine = 3;
        grid.customTitleBar = [new() { tagName = "Bar", barHeight = 50 }];
        foreach (var name in "-ABCD-E-")
            new SceneObject($"{name}", grid.transform).tag = name == '-' ? "Bar" : "";

        grid.Reposition();

        Assert.That(string.Join(' ', grid.Children().Select(c => $"{c.sceneObject.name}{c.localPosition.X},{c.localPosition.Y}")),
            Is.EqualTo("-0,-75 A0,-150 B100,-150 C200,-150 D0,-250 -0,-325 E0,-400 -0,-475"));
    }

    [Test]
    public void ATableIsAsLargeAsItsContent()
    {
        using var screen = new TestScreen();
        var table = new SceneObject("Table", screen.panel.transform).Add<TableLayout>();
        (table.columns, table.padding) = (2, new(5, 5));
        foreach (var (width, height) in new[] { (100, 20), (40, 60), (20, 20) })
            screen.Add<Widget>(width: width, height: height, parent: table.transform);

        screen.Step();

        Assert.That(table.Children().Select(c => c.localPosition), Is.EqualTo(new Vector3[] { new(55, -35, 0), new(135, -35, 0), new(15, -85, 0) }));
    }
}
