namespace Game.Features.Guides.Steps;

/// <summary>The steps of a tutorial, one after another. Each is made when its turn comes, and goes afterwards.</summary>
public sealed class TutorialQueue : SceneComponent
{
    readonly Queue<SceneObject> tutorials = [];

    /// <summary>Templates of the steps, in their order.</summary>
    public SceneObject[] tutorialArray = [];

    /// <summary>It belongs to a match, which is itself again afterwards.</summary>
    [Named("isInGameTutorial")] public bool _isInGameTutorial;

    public bool isInGameTutorial => _isInGameTutorial;

    [Runtime] public TutorialBase? currentTutorialItem { get; private set; }

    /// <summary>Goes on to the next step; false after the last one.</summary>
    public bool Next()
    {
        DestoryTutorial();
        if (!tutorials.TryDequeue(out var template))
            return false;

        currentTutorialItem = template.Copy(transform).Get<TutorialBase>();
        return true;
    }

    public void DestoryTutorial()
    {
        currentTutorialItem.OrNull()?.sceneObject.Destroy();
        currentTutorialItem = null;
    }

    protected override void Created()
    {
        foreach (var step in tutorialArray)
            tutorials.Enqueue(step);
    }
}
