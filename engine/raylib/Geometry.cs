using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a widget's quad, as the graphics processor reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct QuadVertex(Vector3 point, Vector2 texturePoint, uint color);

/// <summary>One corner of a mesh, as the graphics processor reads it. Weights are shares of 255.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 point, Vector2 texturePoint, uint color, Vector3 normal, uint boneIds, uint boneWeights);

/// <summary>
/// Corners and triangles in the graphics memory. Filled again, it goes there anew at the next drawing; otherwise
/// drawing it costs one call, however large it is.
/// </summary>
public sealed class Geometry
{
    /// <summary>So many corners can be counted with the 16 bits of an index.</summary>
    public const int MaxMeshVertices = 65535;

    QuadVertex[] quads = [];
    MeshVertex[] mesh = [];

    public int vertexCount { get; private set; }

    /// <summary>Indices of a mesh; quads need none and count 0.</summary>
    public int indexCount { get; private set; }

    internal ushort[] indices { get; private set; } = [];
    internal bool isMesh { get; private set; }

    /// <summary>Rises with each filling.</summary>
    internal int version { get; private set; }
    internal int indexVersion { get; private set; }
    internal GraphicsMemory? memory { get; set; }

    internal ReadOnlySpan<byte> vertexBytes =>
        isMesh ? MemoryMarshal.AsBytes(mesh.AsSpan(0, vertexCount)) : MemoryMarshal.AsBytes(quads.AsSpan(0, vertexCount));

    /// <summary>
    /// Takes four corners for each quad, in the order bottom left, top left, top right, bottom right. All three lists have
    /// one entry for each corner.
    /// </summary>
    public void SetQuads(ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> texturePoints, ReadOnlySpan<Color> colors)
    {
        if (points.Length % 4 != 0 || texturePoints.Length != points.Length || colors.Length != points.Length)
            throw new ArgumentException($"Quads have four corners with a place, a texture point and a colour each; here are {points.Length}, {texturePoints.Length} and {colors.Length}");

        if (quads.Length < points.Length)
            quads = new QuadVertex[Math.Max(points.Length, quads.Length * 2)];
        for (var i = 0; i < points.Length; i++)
            quads[i] = new(points[i], texturePoints[i], Pack(colors[i]));

        (isMesh, vertexCount, indexCount) = (false, points.Length, 0);
        version++;
    }

    /// <summary>Takes a mesh. Front faces run counter-clockwise as one sees them.</summary>
    public void SetMesh(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        this.indices = indices.ToArray();
        indexCount = indices.Length;
        indexVersion++;
        SetVertices(vertices);
    }

    /// <summary>Moves the corners of a mesh and leaves its triangles.</summary>
    public void SetVertices(ReadOnlySpan<MeshVertex> vertices)
    {
        if (vertices.Length > MaxMeshVertices)
            throw new ArgumentException($"A mesh has at most {MaxMeshVertices} corners, this one {vertices.Length}");

        if (mesh.Length < vertices.Length)
            mesh = new MeshVertex[vertices.Length];
        vertices.CopyTo(mesh);
        (isMesh, vertexCount) = (true, vertices.Length);
        version++;
    }

    /// <summary>A colour in four bytes, as the corners hold it.</summary>
    public static uint Pack(Color color)
    {
        static uint Byte(float x) => (uint)(Math.Clamp(x, 0, 1) * 255 + 0.5f);
        return Byte(color.r) | Byte(color.g) << 8 | Byte(color.b) << 16 | Byte(color.a) << 24;
    }

    /// <summary>Four numbers from 0 to 255 in one, for bones and their weights.</summary>
    public static uint Pack(int x, int y, int z, int w) => (uint)(x | y << 8 | z << 16 | w << 24);
}
