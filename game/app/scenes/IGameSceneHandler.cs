namespace Velmora.SceneManagement;

/// <summary>Has its part in every change of scene.</summary>
public interface IGameSceneHandler
{
    void Change(GameSceneData scene);
}

/// <summary>The change waits until it is loaded.</summary>
public interface ILoadable
{
    bool isLoaded { get; }
}
