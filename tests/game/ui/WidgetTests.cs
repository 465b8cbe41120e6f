namespace Game.Tests.UI;

/// <summary>Small things that many screens put together.</summary>
public sealed class WidgetTests
{
    TestScreens _screens = null!;

    [SetUp]
    public void Open() => _screens = new();

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void LinesFillOneAfterAnother()
    {
        var way = Make<UIAnimTreeNode>();
        way.lines = [Make<UISprite>(), Make<UISprite>(), Make<UISprite>()];
        (way.startDelay, way.duration) = (0.5f, 0.3f);
        way.PlayLine();
        foreach (var begun in Enumerable.Range(0, 4))
        {
            Assert.That(way.lines.Count(line => line.fillAmount > 0), Is.EqualTo(begun));
            _screens.Step(0.05f, begun == 0 ? 11 : 6);
        }
        _screens.Step(0.05f, 2);
        Assert.That((way.Playing, way.lines.Min(line => line.fillAmount)), Is.EqualTo((false, 1f)));
    }

    /// <summary>Dragged from end to end it tells each step once, however small the way between them.</summary>
    [Test]
    public void ASliderOfStepsTellsEachOnce()
    {
        var (slider, told) = (AssetLoader.Load<SceneObject>("prefabs/ui/popups/GymPointPopup")!.Copy(_screens.root).GetBelow<UIStatsSlider>(hiddenToo: true)!, new List<int>());
        slider.onSliderChange = told.Add;
        slider.InitSliderValue(2, 4);
        for (var way = 0; way <= 30; way++)
            slider.sceneObject.Get<UISlider>()!.value = way / 30f;
        Assert.That(told, Is.EqualTo(new[] { 1, 2, 3, 4 }));
    }

    /// <summary>The screen above it is scaled to fit.</summary>
    [Test]
    public void ALensStaysWhereItIsWhenTheWindowChangesItsSize()
    {
        var view = Make<CornerView>();
        view.lens = new SceneObject("Lens", view.transform).Add<Camera>();
        view.Look(from: new(-200, 4000, 20), to: new(-200, 4000, 0));

        view.transform.localScale *= 0.9f;
        _screens.Step();

        Assert.That(view.lens.transform.position.Y, Is.EqualTo(4000).Within(0.1f));
    }

    /// <summary>Each time that it shows, also when what it shows stands still. Without a picture of its own its lens would draw over the whole screen.</summary>
    [Test]
    public void AStripThatComesBackTakesANewPicture()
    {
        var (isHeadless, pictures) = (typeof(GameLoop).GetProperty(nameof(GameLoop.isHeadless))!, typeof(Camera).GetProperty(nameof(Camera.pictures))!);
        var view = Make<CornerView>();
        (view.isStill, view.width, view.height, view.lens) = (true, 300, 800, new SceneObject("Lens", view.transform).Add<Camera>());
        view.sceneObject.active = false;
        for (var time = 0; time < 2; time++)
        {
            view.sceneObject.active = true;
            Assert.That((view.mainTexture, view.lens.enabled), Is.EqualTo(((Texture?)null, false)));
            Step();
            Assert.That((view.mainTexture, view.lens.enabled), Is.EqualTo((view.lens.targetTexture, true)));
            pictures.SetValue(view.lens, view.lens.pictures + 2);
            Step();
            Assert.That(view.lens.enabled, Is.False, "nothing of it moves");
            view.sceneObject.active = false;
        }

        void Step()
        {
            isHeadless.SetValue(null, false);
            try
            {
                _screens.Step();
            }
            finally
            {
                isHeadless.SetValue(null, true);
            }
        }
    }

    /// <summary>At either side of the screen: nothing of it is cut off, and it ends where the strip does.</summary>
    [Test]
    public void AStripShowsItsWholePicture([Values] bool isLeft)
    {
        var (panel, view, seen) = (_screens.root.sceneObject.Add<RenderPanel>(), Make<CornerView>(), new List<(float, float)>());
        (view.isLeft, view.width, view.height, view.lean, view.mainTexture) = (isLeft, 300, 800, 0.1f, new Texture(1, 1));
        view.onPostFill = (_, corners, picture, _) => seen = [.. corners.Zip(picture, (corner, point) => (corner.X, point.X))];
        _screens.Step();
        panel.Refresh();

        // Its leaning edge is 40 farther out at one end, and 40 farther in at the other.
        var (from, to) = isLeft ? (-150, 190) : (-190, 150);
        Assert.That(seen.Select(one => one.Item1), Is.EquivalentTo(isLeft ? new[] { -150f, -150, 190, 110 } : [-190f, -110, 150, 150]));
        Assert.That(seen.Select(one => one.Item2), Is.EqualTo(seen.Select(one => (one.Item1 - from) / (to - from))).Within(0.001f));
    }

    /// <summary>Whoever writes a greeting is not disturbed; only what he ends with is cleaned. Names take fewer signs.</summary>
    [TestCase(FilterType.Common, UIInputFilter.CheckType.Submit, "Jab hook!")]
    [TestCase(FilterType.Username, UIInputFilter.CheckType.Submit, "Jab hook")]
    [TestCase(FilterType.Common, UIInputFilter.CheckType.Always, "Jab hook!")]
    [TestCase(FilterType.Username, UIInputFilter.CheckType.Always, "Jab hook")]
    public void ATextLosesItsWrongSigns(FilterType filter, UIInputFilter.CheckType time, string clean)
    {
        const string Typed = "Jab \u200Bhook!";
        QuorinsLocale.SelectLanguage(LangId.en_US);
        var input = Make<UIInput>();
        (input.sceneObject.Add<UIInputFilter>()._filterType, input.sceneObject.Get<UIInputFilter>()!.checkType) = (filter, time);
        _screens.Step(0.05f, 2);

        input.value = Typed;
        Assert.That(input.value, Is.EqualTo(time == UIInputFilter.CheckType.Always ? clean : Typed));
        input.onSubmit.Run();
        Assert.That(input.value, Is.EqualTo(clean));
    }

    [Test]
    public void ASequenceSwitchesItsThingsAtTheirTimes()
    {
        var things = Enumerable.Range(0, 3).Select(_ => new SceneObject("Thing", _screens.root)).ToArray();
        var row = Make<UISequentialSwitch>();
        row._sequenceList = [new() { key = "Rise", NodeList = [.. things.Select((thing, i) => new UISequentialSwitch.SequentialNode { Delay = i * 0.5f, Target = thing })] }];
        for (var time = 0; time < 2; time++)
        {
            row.Play("Rise");
            Assert.That(things.Count(thing => thing.active), Is.Zero, "it begins anew");
            foreach (var seen in Enumerable.Range(1, 3))
            {
                _screens.Step(0.1f);
                Assert.That(things.Count(thing => thing.active), Is.EqualTo(seen));
                _screens.Step(0.1f, 4);
            }
        }
    }

    /// <summary>Whoever wants many holds "+" down, until there are no more.</summary>
    [Test]
    public void AButtonThatIsHeldGoesOn()
    {
        var (button, count) = (Make<PushButton>(), 0);
        button.sceneObject.Add<UIPressButtonMessage>();
        button.onClick.Add(() => button.isEnabled = ++count < 9);
        foreach (var (isHeld, seconds, expected) in new[] { (true, 0.2f, 0), (false, 1, 0), (true, 0.8f, 7), (false, 1, 7), (true, 9, 9) })
        {
            button.sceneObject.Send("OnPress", isHeld);
            _screens.Step(0.05f, (int)(seconds / 0.05f));
            Assert.That(count, Is.EqualTo(expected));
        }
    }

    [Test]
    public void EachClickPlaysTheNextMotion()
    {
        var node = new SceneObject("Moving", _screens.root);
        var motions = Enumerable.Range(0, 3).Select(_ => node.Add<AlphaTween>()).ToArray();
        foreach (var motion in motions)
        {
            motion.Pause();
            (motion.duration, motion.whenShown) = (0.1f, WhenShown.Nothing);
        }
        var (row, ends, played) = (node.Add<TweenManager>(), 0, new List<int>());
        (row._style, row.trigger) = (TweenManager.eAnimateStyle.StepByStep, TweenManager.Trigger.OnClick);
        row.callWhenFinished.Set(() => ends++);
        _screens.Step();
        for (var click = 0; click < 4; click++)
        {
            node.Send("OnClick");
            played.Add(Array.FindIndex(motions, motion => motion.tween.isPlaying));
            _screens.Step(0.05f, 5);
        }
        Assert.That((string.Join(' ', played), ends), Is.EqualTo(("0 1 2 2", 2)));
    }

    /// <summary>What moves by itself tells that somebody works: here as it is seen every fifth of a second, each time that it shows.</summary>
    [Test]
    public void SignsOfWorkNeverStandStill()
    {
        var (squares, fists, wheel) = (Make<UISpriteAlphaAnimation>(), Make<SpriteAnimation>(), Make<UIAutoRotate>());
        squares.spriteList = [Make<UISprite>(), Make<UISprite>(), Make<UISprite>()];
        (fists._sprite, fists._frame, fists._fps) = (Make<UISprite>(), ["jab", "hook"], 4);
        (wheel.targetObjects, wheel.speed) = ([wheel.sceneObject], 90);
        for (var time = 0; time < 2; time++)
        {
            foreach (var sign in new SceneComponent[] { squares, fists })
                (sign.sceneObject.active, sign.sceneObject.active) = (false, true);
            wheel.transform.localRotation = Quaternion.Identity;
            var seen = new List<string>();
            for (var fifth = 0; fifth < 5; fifth++)
            {
                _screens.Step(0.05f, 4);
                var turned = 2 * MathF.Asin(wheel.transform.localRotation.Z) * 180 / MathF.PI;
                seen.Add($"{string.Join(' ', squares.spriteList.Select(square => $"{square.alpha:0.0}"))} {fists._sprite.spriteName} {turned:0}");
            }
            Assert.That(seen, Is.EqualTo(new[] { "0.3 0.0 0.0 jab 18", "0.7 0.3 0.0 hook 36", "1.0 0.7 0.3 jab 54", "0.3 1.0 0.7 hook 72", "0.7 0.3 1.0 jab 90" }));
        }
    }

    /// <summary>Where two things in a row begin and end, seen from its node: one is 20 wide, the other 40. Buttons share the whole row.</summary>
    [Test]
    public void ARowLiesWhereItsNodeSays()
    {
        Assert.That(new[]
        {
            Places<CentredRow>(row => row.gap = 10), Places<CentredRow>(row => (row.gap, row.begins) = (10, true)), Places<CentredRow>(row => (row.gap, row.ends) = (10, true)),
            Places<EndRow>(row => row.gap = 10), Places<ButtonRow>(row => (row.gap, row.length) = (10, 90)),
        }, Is.EqualTo(new[] { "-35 to -15, -5 to 35", "0 to 20, 30 to 70", "-70 to -50, -40 to 0", "-70 to -50, -40 to 0", "-45 to -5, 5 to 45" }));

        string Places<TRow>(Action<TRow> set) where TRow : ChildLayout, new()
        {
            var row = Make<TRow>();
            set(row);
            var things = new[] { 20, 40 }.Select(width =>
            {
                var thing = new SceneObject("Thing", row.transform).Add<Widget>();
                thing.width = width;
                return thing;
            }).ToArray();
            _screens.Step();
            return string.Join(", ", things.Select(thing => $"{thing.transform.localPosition.X - thing.width / 2f:0} to {thing.transform.localPosition.X + thing.width / 2f:0}"));
        }
    }

    [Test]
    public void AShorterRowKeepsItsFirstEntries()
    {
        var row = Make<ListItemHelper>();
        _ = new SceneObject("Entry", row.transform);
        row.SetCount(5);
        SceneObject?[] first = [row.Get(0), row.Get(1)];
        row.SetCount(2);
        Assert.That((row.Count, row.Get(0) == first[0], row.Get(1) == first[1]), Is.EqualTo((2, true, true)));
    }

    /// <summary>The buttons over a match that somebody watches: the row of them has motions of its own, and the way out fades.</summary>
    [Test]
    public void WhoeverOnlyWatchesSeesNoButtons()
    {
        var buttons = AssetLoader.Load<SceneObject>("prefabs/ui/panel/RoundPanel")!.AllBelow<UIAutoHide>(hiddenToo: true).ConvertAll(one => one.sceneObject.Copy(_screens.root).Get<LayoutRect>()!);
        var seen = new List<string>();
        for (var turn = 0; turn < 4; turn++)
        {
            ((ScriptedInput)Backend.input).MoveTo(new(turn / 2, 5));
            _screens.Step(0.1f, turn % 2 == 0 ? 20 : 50);
            seen.Add(string.Join(' ', buttons.Select(button => $"{button.alpha:0.#}")));
        }
        Assert.That(seen, Is.EqualTo(new[] { "1 1", "0 0", "1 1", "0 0" }));
    }

    [TestCase(new long[] { 1, 3, 4 }, new[] { 12, 38, 50 })]
    [TestCase(new long[] { 0, 0, 0 }, new[] { 33, 33, 34 })]
    public void SharesMakeAWhole(long[] levels, int[] shares) => Assert.That(RatioGraphUpdater.SharesOf(levels), Is.EqualTo(shares));

    [Test]
    public void AWordCanBeClickedWhereItStands()
    {
        var area = Make<UISubstringCollider>();
        (area.targetLabel, area.targetCollider) = (Make<UILabel>(), Make<Widget>());
        area.targetLabel.width = 150;
        area.targetLabel.height = 60;
        area.targetLabel.fontSize = 16;
        area.targetLabel.text = "Keep your [u]hands[/u] up, move your head";
        Assert.That(area.SetCollider("Keep"), Is.True);
        var first = area.targetCollider.transform.localPosition;
        Assert.That((area.SetCollider("[u]hands[/u]"), area.targetCollider.transform.localPosition.X > first.X), Is.EqualTo((true, true)));
        Assert.That((area.SetCollider("up, move your head"), area.SetCollider("feet"), area.targetCollider.sceneObject.active), Is.EqualTo((false, false, false)));
    }

    /// <summary>Whoever tries on one of them keeps the other.</summary>
    [Test]
    public void AFaceAndItsFrameAreChosenEachForItself()
    {
        var icon = Make<UIProfileIcon>();
        (icon._profileSprite, icon._frame) = (Make<UISprite>(), Make<UISprite>());
        icon.SetProfileIcon("glove");
        icon.SetFrameIcon("star");
        Assert.That((icon._profileSprite.spriteName, icon._frame.spriteName), Is.EqualTo(("glove", "star")));
        icon.SetProfileIcon("heart");
        Assert.That((icon._profileSprite.spriteName, icon._frame.spriteName), Is.EqualTo(("heart", "star")));
    }

    [TestCase("", "", "mailto:a@b.c")]
    [TestCase("Bell & rope", "", "mailto:a@b.c?subject=Bell%20%26%20rope")]
    [TestCase("Bell", "Loud", "mailto:a@b.c?subject=Bell&body=Loud")]
    public void ALetterToUsHasItsTitle(string title, string message, string address)
    {
        var button = Make<UIFeedbackButton>();
        (button.feedbackMail, button.feedbackTitle, button.feedbackMessage) = ("a@b.c", title, message);
        Assert.That(button.Address, Is.EqualTo(address));
    }

    T Make<T>() where T : SceneComponent, new() => new SceneObject(typeof(T).Name, _screens.root).Add<T>();
}
