namespace Game.Features.Guides.Steps;

/// <summary>What somebody says in a tutorial.</summary>
public sealed class TutorialCasterText : SceneComponent
{
    [Named("text")] public UILabel _text = null!;

    public UILabel text => _text;
}
