namespace Game.Features.Story.Telling;

/// <summary>The pictures of a cut-scene, in their order. Each is shown once in the life of the manager.</summary>
public sealed class CutSceneData
{
    Queue<SceneObject>? _container;

    public eCutSceneMode id;
    public SceneObject[] cutScenes = [];

    /// <summary>None when all were shown.</summary>
    public SceneObject? Dequeue() => (_container ??= new(cutScenes)).TryDequeue(out var next) ? next : null;
}
