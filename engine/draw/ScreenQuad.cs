using System.Numerics;

namespace Engine;

/// <summary>Draws a shader over the whole target.</summary>
static class ScreenQuad
{
    static readonly Geometry quad = NewQuad();

    public static void Draw(Shader shader, ShaderValues values)
    {
        Backend.graphics.SetView(Matrix4x4.Identity, Matrix4x4.Identity);
        Backend.graphics.Draw(quad, new() { shader = shader, values = values, world = Matrix4x4.Identity });
    }

    static Geometry NewQuad()
    {
        var geometry = new Geometry();
        geometry.SetQuads([new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)], [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            [Color.white, Color.white, Color.white, Color.white]);
        return geometry;
    }
}
