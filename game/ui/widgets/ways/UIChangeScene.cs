namespace Velmora.UI;

/// <summary>A button with it leads to another screen.</summary>
[Named("goto")]
public sealed class UIChangeScene : SceneComponent, IChecked
{
    /// <summary>Takes the place of <see cref="targetScene"/> when it is set.</summary>
    [Chief] public string sceneName = "";
    public GameSceneType targetScene;

    string target => sceneName.Length > 0 ? sceneName : $"{targetScene}";

    public void Execute() => GameManager.Goto(target);

    IEnumerable<string> IChecked.Faults()
    {
        if (!GameSceneTable.Instance.IsExistScene(target))
            yield return $"there is no scene '{target}'{Nearest.Hint(target, GameSceneTable.Instance.scenes.Select(scene => scene.name))}";
    }

    protected override void Created() => sceneObject.Get<PushButton>()?.onClick.Add(Execute);
}
