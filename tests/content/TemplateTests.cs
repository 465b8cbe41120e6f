using System.Numerics;
using Engine.Tests;

namespace ContentBuilder.Tests;

public sealed class TemplateTests
{
    /// <summary>What a popup of the game looks like.</summary>
    public sealed class TestPopup : SceneComponent
    {
        public UILabel _title = null!;
        public Transform? hint;
        public UISprite[] stars = [];
        public List<SceneObject> rows = [];
        public int price;
        [Bound] SceneObject? _self;
        [Runtime] public List<string> heard = [];

        public SceneObject? self => _self;

        void OnOK() => heard.Add("OK");
        void OnPick(int number, SceneObject who) => heard.Add($"{number} {who.name}");
        protected override void FieldsSet() => heard.Add("set");
    }

    /// <summary>Something to press.</summary>
    public sealed class Knob : SceneComponent
    {
        public EventList onClick = new();
    }

    const string Popup = """
        folder: prefabs/ui/popups

        TestPopup:
          include: Frame
          with: { size: [560, 496] }
          component: TestPopup
          fields: { price: 30 }
          children:
            _title: { label: title, at: [0, 216], literal: Hello }
            Back:   { color: 000000 }
            stars:  { sprite: star, repeat: 3, at: [-40, 0], step: [40, 2] }
            rows:
              children:
                A: { box: }
                B: { box: }
            _btnOK: { include: Button, with: { caption: "$5 off" }, at: [0, -190], click: [OnOK, "OnPick(7, self)"] }

        Frame:
          params: { size: , back: popup_frame }
          panel: 300
          children:
            Back:   { sprite: $back, size: $size, type: Sliced }
            Inside: { slot: true, at: [0, -10] }

        Button:
          params: { caption: Caption, icon: none }
          box:
          component: Knob
          size: [230, 60]
          children:
            Text: { label: title, literal: "- $caption -", fontStyle: Normal, tag: $icon }
        """;

    const string Styles = """
        colors: { bell: FFC94A }
        label:
          base:  { fontSize: 20, fontStyle: Bold }
          title: { like: base, color: bell, fontSize: 28 }
        """;

    TestCheckout _checkout = null!;
    TestLoop _loop = null!;

    [SetUp]
    public void MakeCheckout() => _checkout = new() { ["content/styles.yaml"] = Styles, ["content/screens/popups.yaml"] = Popup };

    [TearDown]
    public void RemoveCheckout()
    {
        _loop?.Dispose();
        _checkout.Dispose();
    }

    void Start()
    {
        var report = _checkout.Build();
        Assert.That(report.Faults, Is.Empty);
        _loop = new(new() { contentFolder = report.Folder });
    }

    [Test]
    public void ATemplateIsPutTogetherFromItsParts()
    {
        Start();

        var root = AssetLoader.Load<SceneObject>("Prefabs/UI/Popups/testpopup")!;

        Assert.That(root, Is.SameAs(AssetLoader.Load<SceneObject>("prefabs/ui/popups/TestPopup")));
        Assert.That(root.isTemplate);
        Assert.That(root.Get<RenderPanel>()!.depth, Is.EqualTo(300));
        Assert.That(root.transform.Select(t => t.sceneObject.name), Is.EqualTo(new[] { "Back", "Inside" }));
        var back = root.transform.Find("Back")!.sceneObject.Get<UISprite>()!;
        Assert.That((back.spriteName, back.width, back.type, back.color), Is.EqualTo(("popup_frame", 560, PictureType.Sliced, Color.black)));

        var popup = root.Get<TestPopup>()!;
        Assert.That(popup._title.transform.parent!.sceneObject.name, Is.EqualTo("Inside"));
        Assert.That((popup._title.fontSize, popup._title.fontStyle, popup._title.color), Is.EqualTo((28, FontStyle.Bold, Color.Hex("FFC94A"))));
        Assert.That(popup.stars.Select(s => s.transform.localPosition), Is.EqualTo(new Vector3[] { new(-40, 0, 0), new(0, 2, 0), new(40, 4, 0) }));
        Assert.That(popup.rows.Select(r => r.name), Is.EqualTo(new[] { "A", "B" }));
        Assert.That((popup.price, popup.hint, popup.heard.Single()), Is.EqualTo((30, (Transform?)null, "set")));
        var text = root.GetBelow<TestPopup>(true)!.transform.Find("Inside/_btnOK/Text")!.sceneObject;
        Assert.That((text.Get<UILabel>()!.text, text.Get<UILabel>()!.fontStyle, text.tag), Is.EqualTo(("- $5 off -", FontStyle.Normal, "")));
    }

    [Test]
    public void AChildMayBearTheNameOfWhatItsNeighbourBringsAlong()
    {
        _checkout["content/screens/more.yaml"] = """
            folder: prefabs/ui/more
            Ask: { include: Frame, with: { size: [9, 9] }, children: { Yes: { include: Button, with: { caption: Yes } }, Text: { label: title, literal: Sure? } } }
            """;
        Start();

        var texts = AssetLoader.Load<SceneObject>("prefabs/ui/more/Ask")!.AllBelow<UILabel>(hiddenToo: true);

        Assert.That(texts.Select(text => text.text), Is.EqualTo(new[] { "- Yes -", "Sure?" }));
    }

    /// <summary>The first templates are read while the player's system still says how numbers are written.</summary>
    [Test, SetCulture("fr-FR")]
    public void EdgesAreReadInACountryWithADecimalComma()
    {
        _checkout["content/screens/more.yaml"] = """
            folder: prefabs/ui/more
            Way: { box: , size: [60, 20], children: { Text: { label: title, anchor: { left: 0, right: 1, bottom: 0.5 -2, top: 1 } } } }
            """;
        Start();

        var text = AssetLoader.Load<SceneObject>("prefabs/ui/more/Way")!.GetBelow<UILabel>(hiddenToo: true)!;

        Assert.That((text.bottom.share, text.bottom.offset), Is.EqualTo((0.5f, -2f)));
    }

    [Test]
    public void HandlersOfACopyCallTheCopy()
    {
        Start();
        var template = AssetLoader.Load<SceneObject>("prefabs/ui/popups/TestPopup")!;

        var copy = template.Copy();
        var button = copy.transform.Find("Inside/_btnOK")!.sceneObject;
        button.Get<Knob>()!.onClick.Run();

        Assert.That(copy.Get<TestPopup>()!.heard, Is.EqualTo(new[] { "set", "OK", "7 _btnOK" }));
        Assert.That(template.Get<TestPopup>()!.heard, Is.EqualTo(new[] { "set" }));
        Assert.That(copy.Get<TestPopup>()!._title.transform.parent!.parent, Is.SameAs(copy.transform));
    }

    [TestCase("click: [OnOK", "click: [OnOk", "popups.yaml:16 TestPopup/Inside/_btnOK: TestPopup has no method OnOk; nearest: OnOK")]
    [TestCase("price: 30", "prize: 30", "popups.yaml:7 TestPopup: TestPopup has no field prize; nearest: price")]
    [TestCase("price: 30", "price: much", "popups.yaml:7 TestPopup: 'much' is no whole number")]
    [TestCase("component: TestPopup", "component: TestPopop", "popups.yaml:6 TestPopup: there is no component TestPopop; nearest: TestPopup")]
    [TestCase("include: Frame", "include: Frams", "popups.yaml:4 there is no template Frams; nearest: Frame")]
    [TestCase("{ size: [560, 496] }", "{ back: x }", "popups.yaml:4 the parameter size is missing")]
    [TestCase("_title: { label: title", "_titel: { label: title", "popups.yaml:4 TestPopup: TestPopup._title stays empty; nearest: _titel")]
    [TestCase("label: title, at", "label: titel, at", "popups.yaml:9 TestPopup/Inside/_title: there is no label style 'titel'; nearest: title")]
    [TestCase("literal: Hello", "litteral: Hello", "popups.yaml:9 TestPopup/Inside/_title: there is no key litteral; nearest: literal")]
    [TestCase("color: 000000", "color: bel", "popups.yaml:10 TestPopup/Back: 'bel' is no colour: neither RRGGBB nor a name of styles.yaml; nearest: bell")]
    public void AMistakeIsRefusedWithItsPlaceAndTheNearestRightName(string right, string wrong, string fault)
    {
        _checkout["content/screens/popups.yaml"] = Popup.Replace(right, wrong);
        Start();

        Assert.That(AssetLoader.Load<SceneObject>("prefabs/ui/popups/TestPopup"), Is.Null);
        Assert.That(Log.TakeErrors(), Is.EqualTo(new[] { fault }));
    }

    [Test]
    public void TheCheckNamesEachFaultOnce()
    {
        _checkout["content/screens/popups.yaml"] = Popup;
        _checkout["content/screens/more.yaml"] = """
            folder: prefabs/ui/more
            First:  { include: Button, with: { caption: A } }
            Second: { include: Button, with: { caption: B }, children: { Text: { alpa: 1 } } }
            Third:  { panel: 300, tween: { alpha: [0, 1], loops: -1 } }
            Fourth: { box: , size: [60, 20], children: { Text: { label: title, fill: true, literal: Welterweight champion } } }
            """;
        _checkout["content/graphs/broken.yaml"] = "Menu: {}";
        var report = _checkout.Build();
        _loop = new(new() { contentFolder = report.Folder });

        Assert.That(report.Faults, Is.EqualTo(new[] { "broken.yaml:1 the file names no 'folder' for what it defines" }));
        Assert.That(ContentCheck.Run(), Is.EqualTo(new[]
        {
            "more.yaml:3 Second/Text: there is no key alpa; nearest: alpha",
            "more.yaml:4 Third: an endless tween on the root of a popup would block all input; put it on a node below",
            "more.yaml:5 Fourth/Text: the text 'Welterweight champion' does not fit into 60 x 20",
            "popups.yaml:11 TestPopup/Inside/stars0: there is no sprite 'star'",
            "popups.yaml:22 TestPopup/Back: there is no sprite 'popup_frame'",
        }));
    }
}
