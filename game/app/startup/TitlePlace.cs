namespace Game.App.Startup;

/// <summary>The ring behind the title. It stays while the main scene loads, until the first screen of the game covers it.</summary>
public sealed class TitlePlace : SceneComponent
{
    static TitlePlace? _current;

    bool _isWaiting = true;

    protected override void Created()
    {
        _current.OrNull()?.sceneObject.Destroy();
        _current = this;
        sceneObject.KeepThroughLoads();
    }

    protected override void EachFrame()
    {
        if (!_isWaiting || GameManager.sceneManager is not { } scenes)
            return;

        _isWaiting = false;
        scenes.onChangeBegin += Leave;

        void Leave(GameSceneData scene)
        {
            scenes.onChangeBegin -= Leave;
            if (this != null)
                sceneObject.Destroy();
        }
    }
}
