namespace Game.Features.Boxers;

/// <summary>Somebody who is dressed by hand and stands in no table: the boxer of the title, or who carries the number of a round.</summary>
public sealed class DressedBoxer : SceneComponent
{
    /// <summary>Build and skin, such as "Heavy_Dark".</summary>
    public string shape = "";

    public string skin = "";

    /// <summary>What he does.</summary>
    public string clip = "";

    public string[] parts = [];

    protected override void Created()
    {
        var picture = AssetLoader.Load<Texture>($"textures/skin/{skin}");
        foreach (var part in parts)
        {
            foreach (var renderer in transform.AttatchObject($"prefabs/parts/{part}")?.AllBelow<SkinnedRenderer>() ?? [])
            {
                renderer.FindBones(transform.Find("Root")!);
                foreach (var material in renderer.materials)
                    material.Set("_Matcap", picture);
            }
        }

        var player = sceneObject.Get<ClipPlayer>()!;
        player.AddClip(AssetLoader.Load<Clip>($"animation/bodyshape/{shape}")!, shape);
        var proportions = player[shape]!;
        proportions.layer = 2;
        proportions.enabled = true;
        proportions.weight = 1;
        proportions.wrapMode = WrapMode.Hold;
        player.Play(clip);

        // Clips pose whoever is seen, and nobody has seen him yet.
        player.Sample();
    }
}
