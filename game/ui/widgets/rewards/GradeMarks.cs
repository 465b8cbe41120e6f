namespace Game.UI.Widgets.Rewards;

/// <summary>One small diamond for each grade, so that nobody needs to see colours. The grades beyond the sixth have frames of their own and none.</summary>
public sealed class GradeMarks : SceneComponent
{
    /// <summary>Units from one to the next where there is room, and what stays free beside the row.</summary>
    const float Step = 8, Margin = 10;

    /// <summary>The tile for which they stand now.</summary>
    (int width, bool isUpright) _tile;

    public SceneObject[] diamond = [];

    /// <summary>Down the left edge, where something else lies at the upper one.</summary>
    [Runtime] public bool isUpright { get; set; }

    /// <summary>The colour of the picture itself: beyond all grades it shines.</summary>
    public static Color PictureOf(int rarity) => (Rarity)rarity switch
    {
        Rarity.OverPower => Color.Hex("FFD778"),
        Rarity.OmegaFusion => Color.Hex("8DE8D0"),
        _ => Color.white,
    };

    public void Show(int rarity)
    {
        for (var i = 0; i < diamond.Length; i++)
            diamond[i].active = rarity <= diamond.Length && i < rarity;
    }

    /// <summary>On a small tile they are smaller, too.</summary>
    protected override void LateFrame()
    {
        if (transform.parent?.sceneObject.Get<Widget>() is not { } tile || (tile.width, isUpright) == _tile)
            return;

        _tile = (tile.width, isUpright);
        var step = Math.Clamp((tile.width - Margin) / diamond.Length, 1, Step);
        var first = step / 2 - Step * diamond.Length / 2;
        foreach (var (place, mark) in diamond.Index())
        {
            mark.transform.localPosition = isUpright ? new(first, -step * place, 0) : new(first + step * place, 0, 0);
            mark.transform.localScale = new(step / Step);
        }
    }
}
