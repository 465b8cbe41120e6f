using Engine;

namespace Desktop;

/// <summary>Every widget in all its states, on pages that the tabs at the left open.</summary>
public sealed class GalleryStage : IStage
{
    public string Name => "gallery";

    public void Open() => AssetLoader.Load<SceneObject>("gallery/Gallery")!.Copy();
}
