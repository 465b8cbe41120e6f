using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Texts in all styles and scripts, on the dark and on the lit sheet.</summary>
public sealed class LettersStage : IStage
{
    const int Left = -616, Column = 600, Top = 336;

    public string Name => "letters";

    public void Open()
    {
        var root = new SceneObject("Letters");
        root.Add<ScreenRoot>();
        new SceneObject("Camera", root.transform).Add<UiCamera>();
        var panel = new SceneObject("Panel", root.transform);
        panel.Add<RenderPanel>();

        Box(panel, "hall", 0, 0, 1280, 720, -2);
        Styles(panel);
        Scripts(panel);
        Display(panel);
    }

    static void Styles(SceneObject panel)
    {
        var y = Top;
        foreach (var (size, line, weight, text) in new[]
        {
            (12, 16, FontStyle.Bold, "chip 12: Lv 24, 0123456789"),
            (14, 18, FontStyle.Normal, "small 14: second lines and tabs, 2 d 4 h left"),
            (16, 22, FontStyle.Normal, "body 16: The first 15 of each division move up."),
            (18, 24, FontStyle.SemiBold, "strong 18: Training"),
            (22, 28, FontStyle.Bold, "name 22: Wrenfield"),
            (16, 22, FontStyle.Normal, "[FFB921]Tags[-] make [b]bold[/b], [i]leaning[/i], [u]underlined[/u] and [s]struck[/s] text, H[sub]2[/sub]O and x[sup]2[/sup]."),
        })
        {
            Label(panel, text, Left, y, Column, line, size, line, weight);
            y -= line + 6;
        }
    }

    static void Scripts(SceneObject panel)
    {
        var y = 150;
        foreach (var text in new[]
        {
            "한국어: 챔피언이 3라운드에서 승리했습니다. 오늘의 보상을 받고 체육관에서 훈련을 계속하세요!",
            "ไทย: แชมป์ชนะในยกที่สาม รับรางวัลของวันนี้ แล้วฝึกซ้อมต่อที่ยิม "
            + "ผู้เล่นใหม่เข้าร่วมได้ทุกวัน",
            "العربية: فاز البطل في الجولة 3 وحصل على 1,500 قطعة. استمر في التدريب كل يوم!",
            "Русский, Ελληνικά, Tiếng Việt, 日本語, 中文",
        })
        {
            var label = Label(panel, text, Left, y, 560, 60, 18, 26, FontStyle.Normal);
            label.alignment = text[0] > '\u0590' && text[0] < '\u0700' ? Alignment.Right : Alignment.Left;
            y -= 68;
        }

        // The same characters, as each country writes them.
        var x = Left + 380;
        foreach (var country in new[] { "JP", "CHS", "CHT" })
        {
            Label(panel, "直骨令", x, y + 68, 64, 26, 20, 26, FontStyle.Normal).font = AssetLoader.Load<FontAsset>($"font/EN_KR_TH_{country}/Helvetica");
            x += 70;
        }

        Box(panel, "sheet", -330, -240, 572, 200, -1);
        Label(panel, "It shrinks until all of this long sentence fits into one line.", Left + 20, -160, 260, 24, 22, 28, FontStyle.Bold, ink: true);
        var cut = Label(panel, "This one is cut at its end because it is too long.", Left + 20, -200, 260, 24, 16, 22, FontStyle.Normal, ink: true);
        (cut.overflowMethod, cut.overflowEllipsis) = (Overflow.ClampContent, true);
        Label(panel, "A paragraph on the lit sheet wraps at its edge and stands in its middle when it is told to.", Left + 20, -236, 260, 90, 16, 22, FontStyle.Normal, ink: true)
            .alignment = Alignment.Center;
        Label(panel, "A justified paragraph fills every line but its last one from edge to edge.", -310, -160, 220, 90, 16, 22, FontStyle.Normal, ink: true)
            .alignment = Alignment.Justified;
    }

    static void Display(SceneObject panel)
    {
        var y = Top;
        foreach (var size in new[] { 16, 22, 28, 34, 44, 54 })
        {
            Label(panel, "Round 2 Fight!", 24, y, Column, size + 8, size, size + 8, FontStyle.Normal).font = FontAsset.block;
            y -= size + 14;
        }

        var damage = Label(panel, "386", 24, y - 10, 300, 120, 84, 100, FontStyle.Italic);
        (damage.font, damage.color, damage.effectStyle, damage.effectColor, damage.effectDistance) =
            (FontAsset.block, Color.Hex("FFB921"), Effect.Outline8, Color.Hex("13201B"), new Vector2(3, 3));
        var clock = Label(panel, "1:47", 300, y - 10, 300, 120, 84, 100, FontStyle.Normal);
        clock.font = FontAsset.block;
        clock.applyGradient = true;
        clock.gradientTop = Color.white;
        clock.gradientBottom = Color.Hex("9DB0A7");
        Label(panel, "Ødegård can't be written with these letters.", 24, y - 130, Column, 40, 28, 36, FontStyle.Normal).font = FontAsset.block;
        var shadow = Label(panel, "Shadow", 24, y - 180, Column, 40, 28, 36, FontStyle.Bold);
        (shadow.effectStyle, shadow.effectDistance) = (Effect.Shadow, new Vector2(2, 2));
    }

    static UILabel Label(SceneObject panel, string text, int x, int y, int width, int height, int size, int line, FontStyle style, bool ink = false)
    {
        var node = new SceneObject("Label", panel.transform);
        node.transform.localPosition = new(x, y, 0);
        var label = node.Add<UILabel>();
        (label.pivot, label.width, label.height) = (Pivot.TopLeft, width, height);
        label.fontSize = size;
        label.spacingY = line - size;
        label.fontStyle = style;
        label.color = Color.Hex(ink ? "13201B" : "E7ECE4");
        label.text = text;
        return label;
    }

    static void Box(SceneObject panel, string kind, int x, int y, int width, int height, int depth)
    {
        var node = new SceneObject(kind, panel.transform);
        node.transform.localPosition = new(x, y, 0);
        var box = node.Add<UITexture>();
        box.mainTexture = Texture.white;
        box.width = width;
        box.height = height;
        box.depth = depth;
        box.color = Color.Hex(kind == "sheet" ? "E7ECE4" : "121D19");
    }
}
