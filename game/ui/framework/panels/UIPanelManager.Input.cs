namespace Game.UI.Framework.Panels;

public sealed partial class UIPanelManager
{
    SceneObject? blockInputObject;
    int blockInputCount;

    /// <summary>Something lies over all screens and takes the touches.</summary>
    public bool blockInputs
    {
        get => blockInputObject is { isGone: false, active: true };
        set
        {
            if (blockInputObject != null)
                blockInputObject.active = value;
        }
    }

    /// <summary>Nobody can press anything until everyone who called this has called <see cref="UnblockInput"/>.</summary>
    public void BlockInput()
    {
        if (blockInputObject == null)
            FindRoots();
        blockInputCount++;
        blockInputs = true;
    }

    public void UnblockInput()
    {
        blockInputCount = Math.Max(0, blockInputCount - 1);
        blockInputs = blockInputCount > 0;
    }

    void FindRoots()
    {
        root = (SceneObject.FindTagged("PanelRoot") ?? UiCamera.main?.sceneObject)?.transform;
        blockInputObject = SceneObject.FindTagged("BlockInput") ?? MakeInputBlock();
        blockInputs = blockInputCount > 0;
    }

    /// <summary>A scene that brings none gets the standard one.</summary>
    SceneObject? MakeInputBlock() => UiCamera.main is { } camera && AssetLoader.Load<SceneObject>("prefabs/ui/system/blockinput") is { } template
        ? template.Copy(camera.transform)
        : null;
}
