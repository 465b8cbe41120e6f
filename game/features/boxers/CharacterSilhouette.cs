namespace Game.Features.Boxers;

/// <summary>Turns a boxer dark, as long as nobody knows who he is, and gives him his looks back.</summary>
public sealed class CharacterSilhouette(Character target, Material silhouetteMaterial)
{
    readonly Dictionary<SkinnedRenderer, Material[]> mainMaterialList = [];

    public bool isSilhouetteMaterial => mainMaterialList.Count > 0;

    public void SetMaterialChange()
    {
        RestoreMaterial();
        foreach (var renderer in target.sceneObject.AllBelow<SkinnedRenderer>(hiddenToo: true))
        {
            mainMaterialList[renderer] = renderer.materials;
            renderer.materials = [.. renderer.materials.Select(_ => silhouetteMaterial)];
        }
    }

    public void RestoreMaterial()
    {
        foreach (var (renderer, materials) in mainMaterialList)
            renderer.OrNull()?.materials = materials;
        mainMaterialList.Clear();
    }
}
