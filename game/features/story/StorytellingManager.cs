namespace Game.Features.Story;

/// <summary>Who tells a story in pictures.</summary>
public sealed class StorytellingManager : NormalSingleton<StorytellingManager>
{
    public void Init(Intent it)
    {
    }
}
