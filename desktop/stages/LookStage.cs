using Engine;

namespace Desktop;

/// <summary>Every icon at its usual sizes, and the frames as screens use them.</summary>
public sealed class LookStage : IStage
{
    static readonly string[] grades = ["grade1", "grade2", "grade3", "grade4", "grade5", "grade6", "grade99", "grade100"];

    SceneObject _panel = null!;

    public string Name => "look";

    public void Open()
    {
        var root = new SceneObject("Look");
        root.Add<ScreenRoot>();
        new SceneObject("Camera", root.transform).Add<UiCamera>();
        _panel = new("Panel", root.transform);
        _panel.Add<RenderPanel>();

        Sprite("square", 0, 0, 1280, 720, "1C2B26");
        Icons();
        Rewards();
        Sheet();
        Marks();
    }

    void Icons()
    {
        var icons = AssetLoader.Load<Atlas>("atlas/icons")!.entries.OrderBy(e => e.name, StringComparer.Ordinal).ToArray();
        for (var i = 0; i < icons.Length; i++)
        {
            var (x, y) = (30 + i % 20 * 46, 30 + i / 20 * 60);
            Sprite(icons[i].name, x, y, 32, 32, "E7ECE4");
            Sprite(icons[i].name, x + 14, y + 28, 14, 14, "9DB0A7");
        }
    }

    void Rewards()
    {
        string[] pictures = ["glove", "gjab", "ghook", "gupper", "gmega", "protector", "skillpoint", "biogear"];
        for (var i = 0; i < grades.Length; i++)
        {
            Sprite(grades[i], 30 + i * 100, 290, 84, 84);
            Sprite(pictures[i], 30 + i * 100 + 18, 290 + 14, 52, 52, i == 6 ? "FFD778" : "FFFFFF");
            Sprite("chip_left", 30 + i * 100, 290 + 64, 26, 20, "13201B");
            Text($"{i + 12}", 30 + i * 100, 290 + 64, 26, 20, 12, FontStyle.Bold, "FFFFFF");
        }
        Sprite("edge3_11", 25, 285, 94, 94, "E7ECE4");
    }

    void Sheet()
    {
        Sprite("shadow", 832 - 40, 300 - 22, 400 + 80, 390 + 80);
        Sprite("flat12", 832, 300, 400, 390, "E7ECE4");
        Text("Division 4", 860, 322, 300, 28, 28, FontStyle.Normal, "13201B", block: true, Pivot.Left);
        Sprite("flat8", 856, 372, 352, 76, "D4DCD2");
        Sprite("star", 872, 396, 28, 28, "B87506");
        Text("Star points", 912, 386, 200, 22, 16, FontStyle.SemiBold, "13201B", pivot: Pivot.Left);
        Sprite("flat3", 912, 418, 200, 10, "B3C0B4");
        Sprite("flat3", 912, 418, 120, 10, "13201B");
        Sprite("main", 856, 468, 352, 88 + 5);
        Text("Fight", 900, 484, 190, 54, 54, FontStyle.Italic, "13201B", block: true);
        Sprite("stamina", 1106, 498, 28, 28);
        Text("5", 1136, 498, 24, 28, 22, FontStyle.Bold, "13201B");
        Sprite("outline", 856, 582, 168, 44 + 3);
        Text("Ranking", 856, 582, 168, 44, 16, FontStyle.SemiBold, "13201B");
        Sprite("main_pressed", 1040, 582, 80, 44 + 5);
        Sprite("main_off", 1130, 582, 80, 44 + 5);
    }

    void Marks()
    {
        Sprite("tab", 30, 410, 90, 44, "E7ECE4");
        Text("Gloves", 30, 410, 90, 44, 14, FontStyle.SemiBold, "13201B");
        Sprite("tab", 124, 410, 90, 44, "2C4039");
        Text("Armour", 124, 410, 90, 44, 14, FontStyle.SemiBold, "9DB0A7");
        Sprite("square", 30, 454, 400, 4, "E7ECE4");

        Sprite("flat8", 30, 480, 150, 36, "0A1210");
        Sprite("gold", 38, 487, 22, 22);
        Text("184,250", 62, 480, 80, 36, 16, FontStyle.SemiBold, "E7ECE4");
        Sprite("flat4", 149, 485, 26, 26, "2C4039");
        Sprite("plus", 155, 491, 14, 14, "E7ECE4");
        Sprite("plain", 200, 480, 120, 47);
        Text("Change", 200, 480, 120, 44, 16, FontStyle.SemiBold, "E7ECE4");
        Sprite("flat10", 306, 470, 24, 24, "1C2B26");
        Sprite("flat10", 308, 472, 20, 20, "D93A2B");
        Text("3", 308, 472, 20, 20, 12, FontStyle.Bold, "FFFFFF");
        Sprite("key", 350, 480, 60, 24);
        Text("Space", 350, 480, 60, 22, 14, FontStyle.Bold, "13201B");
        Sprite("flat6", 430, 480, 40, 22, "13201B");
        Sprite("flat4", 451, 483, 16, 16, "FFB921");
        Sprite("thumb", 490, 480, 24, 24, "E7ECE4");
        Sprite("diamond_mark", 530, 484, 10, 10, "D93A2B");
        Sprite("glow", 560 - 12, 480 - 12, 84, 54, "FFB921");
        Sprite("flat8", 560, 480, 60, 30, "FFB921");

        var y = 560;
        foreach (var (gauge, width) in new[] { ("gauge_blue", 426), ("gauge_red", 300), ("gauge_rage", 300), ("gauge_power", 300) })
        {
            Sprite("flat4", 30, y, 426, 24, "121D19");
            Sprite(gauge, 30, y, width, 24);
            y += 32;
        }
        Sprite("clock", 500, 560, 160, 100, "121D19");
        Text("47", 500, 575, 160, 60, 54, FontStyle.Normal, "E7ECE4", block: true);
        Sprite("slant", 690, 560, 64, 56, "2C4039");
        Sprite("back", 704, 576, 24, 24, "E7ECE4");
    }

    void Sprite(string name, int x, int y, int width, int height, string color = "FFFFFF")
    {
        var sprite = Place(x, y, width, height, Pivot.Center).Add<UISprite>();
        sprite.spriteName = name;
        sprite.width = width;
        sprite.height = height;
        sprite.color = Color.Hex(color);
        sprite.type = sprite.entry!.border == default ? PictureType.Simple : PictureType.Sliced;
        sprite.depth = _panel.transform.childCount;
    }

    void Text(string text, int x, int y, int width, int height, int size, FontStyle style, string color, bool block = false, Pivot pivot = Pivot.Center)
    {
        var label = Place(x, y, width, height, pivot).Add<UILabel>();
        label.pivot = pivot;
        label.width = width;
        label.height = height;
        label.fontSize = size;
        label.fontStyle = style;
        (label.font, label.color, label.depth) = (block ? FontAsset.block : null, Color.Hex(color), _panel.transform.childCount);
        label.text = text;
    }

    /// <summary>Places are counted from the top left, as the pictures of the design are.</summary>
    SceneObject Place(int x, int y, int width, int height, Pivot pivot)
    {
        var share = Widget.Share(pivot);
        var node = new SceneObject("", _panel.transform);
        node.transform.localPosition = new(x + width * share.X - 640, 360 - y - height * (1 - share.Y), 0);
        return node;
    }
}
