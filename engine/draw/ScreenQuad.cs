using System.Numerics;

namespace Engine;

/// <summary>Draws a shader over the whole target.</summary>
static class ScreenQuad
{
    static readonly Geometry quad = NewQuad();

    public static void Draw(Shader shader, ShaderValues values) => Draw(shader, values, Matrix4x4.Identity);

    /// <param name="place">Where the quad from −1 to 1 goes on the target, which has the same measures.</param>
    public static void Draw(Shader shader, ShaderValues values, in Matrix4x4 place)
    {
        Backend.graphics.SetView(Matrix4x4.Identity, Matrix4x4.Identity);
        Backend.graphics.Draw(quad, new() { shader = shader, values = values, world = place });
    }

    static Geometry NewQuad()
    {
        var geometry = new Geometry();
        geometry.SetQuads([new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)], [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            [Color.white, Color.white, Color.white, Color.white]);
        return geometry;
    }
}
