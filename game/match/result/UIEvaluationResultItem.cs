namespace Game.Match.Result;

/// <summary>What all points of a match came to, and its grade.</summary>
public sealed class UIEvaluationResultItem : SceneComponent
{
    public UILabel scoreLabel = null!, expLabel = null!, goldLabel = null!;
    public UISprite rankSprite = null!;

    public void SetLabels(string score, string exp, string gold)
    {
        (scoreLabel.text, expLabel.text, goldLabel.text) = (score, exp, gold);
        rankSprite.SetMatchResultGrade(GameLogicFunc.GetMatchResultGrade());
    }
}
