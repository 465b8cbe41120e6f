using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a mesh that bones carry. Bones that share a transform and a bind pose are computed once, however many parts the mesh
/// was combined of.
/// </summary>
public sealed partial class SkinnedRenderer : Renderer
{
    public Mesh? mesh { get; set; }

    /// <summary>In the order of the mesh's bind poses. A missing one follows <see cref="rootBone"/>.</summary>
    public Transform?[] bones { get; set; } = [];

    /// <summary>Without one, the renderer's own object.</summary>
    public Transform? rootBone { get; set; }

    /// <summary>It is drawn even where <see cref="localBounds"/> lies outside the picture.</summary>
    public bool updateOffScreen { get; set; }

    /// <summary>The room that the movements need, around the root bone; that of the mesh until it is set.</summary>
    [Runtime] public Bounds localBounds { get; set; }

    public override Bounds bounds => throw new NotImplementedException();

    /// <summary>Moves the mesh towards a blend shape: from 0 (not at all) to 1.</summary>
    public void SetBlend(int shape, float weight) => throw new NotImplementedException();

    public float GetBlend(int shape) => throw new NotImplementedException();

    protected override void Draw(DrawList list) => throw new NotImplementedException();
}
