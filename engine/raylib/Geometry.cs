using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a widget's quad, as the graphics processor reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct QuadVertex(Vector3 point, Vector2 texturePoint, uint color);

/// <summary>One corner of a mesh, as the graphics processor reads it. Weights are shares of 255.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 point, Vector3 normal, Vector2 texturePoint, uint color, uint boneIds, uint boneWeights);

/// <summary>
/// Corners and triangles in the graphics memory. Filled again, it goes there anew at the next drawing; otherwise
/// drawing it costs one call, however large it is.
/// </summary>
public sealed partial class Geometry
{
    /// <summary>So many corners can be counted with the 16 bits of an index.</summary>
    public const int MaxMeshVertices = 65535;

    public int vertexCount { get; private set; }
    public int indexCount { get; private set; }

    /// <summary>
    /// Takes four corners for each quad, in the order bottom left, top left, top right, bottom right. All three lists have
    /// one entry for each corner.
    /// </summary>
    public void SetQuads(ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> texturePoints, ReadOnlySpan<Color> colors) => throw new NotImplementedException();

    /// <summary>Takes a mesh. Front faces run counter-clockwise as one sees them.</summary>
    public void SetMesh(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<ushort> indices) => throw new NotImplementedException();

    /// <summary>A colour in four bytes, as the corners hold it.</summary>
    public static uint Pack(Color color) => throw new NotImplementedException();

    /// <summary>Four numbers from 0 to 255 in one, for bones and their weights.</summary>
    public static uint Pack(int x, int y, int z, int w) => (uint)(x | y << 8 | z << 16 | w << 24);
}
