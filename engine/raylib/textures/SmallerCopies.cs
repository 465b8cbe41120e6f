using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The copies of a picture at half, a quarter … of its size, from which it is drawn when it appears small. The graphics library
/// would make them too, but a software renderer takes a tenth of a second for a sheet of icons, and the first frame waits for it.
/// </summary>
static class SmallerCopies
{
    /// <summary>The picture with its copies behind it, as a texture wants them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static byte[] Append(byte[] pixels, int width, int height, out int levels)
    {
        levels = 1 + BitOperations.Log2((uint)Math.Max(width, height));
        var all = GC.AllocateUninitializedArray<byte>((int)BytesOf(width, height, levels));
        Buffer.BlockCopy(pixels, 0, all, 0, pixels.Length);

        var from = 0;
        for (var level = 1; level < levels; level++)
        {
            var (w, h) = (Math.Max(1, width >> level - 1), Math.Max(1, height >> level - 1));
            var to = from + w * h * 4;
            Halve(all.AsSpan(from, w * h * 4), w, h, all.AsSpan(to));
            from = to;
        }
        return all;
    }

    /// <summary>The room that a picture needs with so many sizes of it, its own among them.</summary>
    public static long BytesOf(int width, int height, int levels)
    {
        var bytes = 0L;
        for (var level = 0; level < levels; level++)
            bytes += Math.Max(1L, width >> level) * Math.Max(1, height >> level) * 4;
        return bytes;
    }

    /// <summary>Each pixel is the mean of four; two channels are added at once, since a sum of four bytes fits into sixteen bits.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(Span<byte> source, int width, int height, Span<byte> target)
    {
        const uint Half = 0x00FF00FF, Round = 0x00020002;
        var from = MemoryMarshal.Cast<byte, uint>(source);
        var to = MemoryMarshal.Cast<byte, uint>(target);
        var (right, down) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        var place = 0;
        for (var y = 0; y < Math.Max(1, height / 2); y++)
        {
            var at = y * 2 * width;
            for (var x = 0; x < Math.Max(1, width / 2); x++, at += 2)
            {
                var (a, b, c, d) = (from[at], from[at + right], from[at + down], from[at + down + right]);
                var even = (a & Half) + (b & Half) + (c & Half) + (d & Half) + Round;
                var odd = (a >> 8 & Half) + (b >> 8 & Half) + (c >> 8 & Half) + (d >> 8 & Half) + Round;
                to[place++] = even >> 2 & Half | (odd >> 2 & Half) << 8;
            }
        }
    }
}
