namespace Game.UI.Widgets.Rewards;

/// <summary>One small diamond for each grade, so that nobody needs to see colours. The grades beyond the sixth have frames of their own and none.</summary>
public sealed class GradeMarks : SceneComponent
{
    public SceneObject[] diamond = [];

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
}
