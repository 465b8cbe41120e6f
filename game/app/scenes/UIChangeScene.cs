namespace Velmora.UI;

/// <summary>Leads to another screen. Whatever can be touched becomes a button by it.</summary>
[Named("goto")]
public sealed class UIChangeScene : SceneComponent, IChecked
{
    /// <summary>Takes the place of <see cref="targetScene"/> when it is set.</summary>
    [Chief] public string sceneName = "";
    public GameSceneType targetScene;

    string target => sceneName.Length > 0 ? sceneName : $"{targetScene}";

    public void Execute()
    {
        // Whoever buys something there came from here.
        if (sceneObject.Get<ShopTraceLogComponent>() is { TraceID: >= 0 } trace)
            ShopTraceLogManager.instance.PrevPageID = trace.TraceID;
        else if (target == $"{GameSceneType.InAppMode}" && GameManager.curSceneName == $"{GameSceneType.Menu}")
            ShopTraceLogManager.instance.PrevPageID = ShopTraceLogManager.LobbyWay;

        // It may lead to where the player is, and then only the menu lies between him and the screen.
        if (UIManager.available)
            UIManager.instance.topMenu.OrNull()?.commonMenu.Close();
        GameManager.Goto(target);
    }

    IEnumerable<string> IChecked.Faults()
    {
        if (!GameSceneTable.Instance.IsExistScene(target))
            yield return $"there is no scene '{target}'{Nearest.Hint(target, GameSceneTable.Instance.scenes.Select(scene => scene.name))}";
    }

    protected override void Created() => sceneObject.GetOrAddComponent<PushButton>().onClick.Add(Execute);
}
