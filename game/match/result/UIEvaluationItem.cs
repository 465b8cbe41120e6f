namespace Game.Match.Result;

/// <summary>A line of the points of a match: one thing that counted, or the sum of its kind.</summary>
public sealed class UIEvaluationItem : SceneComponent
{
    public UILabel titleLabel = null!, scoreLabel = null!;

    /// <summary>How well it was done.</summary>
    public UILabel? rankLabel;

    public void SetLabels(string title, string rank, string score)
    {
        (titleLabel.text, scoreLabel.text) = (title, score);
        rankLabel?.text = rank;
    }
}
