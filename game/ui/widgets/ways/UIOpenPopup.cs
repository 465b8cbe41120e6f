namespace Velmora.UI;

/// <summary>Opens a popup. Whatever can be touched becomes a button by it.</summary>
[Named("opens")]
public sealed class UIOpenPopup : SceneComponent, IChecked
{
    [Chief] public string popupName = "";

    public void Execute() => UIPopupUtil.ShowPopup(popupName);

    IEnumerable<string> IChecked.Faults()
    {
        if (AssetLoader.Load<SceneObject>($"{UIPopupManager.templateFolder}/{popupName}") == null
            && AssetLoader.Load<ComingScreens>(nameof(ComingScreens))?.names.Contains(popupName) != true)
            yield return $"there is no popup '{popupName}'; draw it, or name it in ComingScreens.yaml until then";
    }

    protected override void Created() => sceneObject.GetOrAddComponent<PushButton>().onClick.Add(Execute);
}
