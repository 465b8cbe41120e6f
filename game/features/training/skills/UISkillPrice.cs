namespace Game.Features.Training.Skills;

/// <summary>A price in skill points. Who has too few may still press, and learns where they come from.</summary>
public sealed class UISkillPrice : SceneComponent
{
    public UILabelHelper _labelAmount = null!;
    public UILabel _amount = null!;
    public Color enough, tooDear;

    public void SetPrice(int points, int owned)
    {
        _labelAmount.DoRefresh([points]);
        _amount.color = points > owned ? tooDear : enough;
    }
}
