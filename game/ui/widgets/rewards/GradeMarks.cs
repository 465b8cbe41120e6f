namespace Game.UI.Widgets.Rewards;

/// <summary>One small diamond for each grade, so that nobody needs to see colours. The grades beyond the sixth have frames of their own and none.</summary>
public sealed class GradeMarks : SceneComponent
{
    public SceneObject[] diamond = [];

    public void Show(int rarity)
    {
        for (var i = 0; i < diamond.Length; i++)
            diamond[i].active = rarity <= diamond.Length && i < rarity;
    }
}
