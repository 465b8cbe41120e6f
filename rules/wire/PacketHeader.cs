namespace Rules.Wire;

/// <summary>Stands before each packet of a binary stream: how long the body is, how long it is as sent, and a check of the two.</summary>
public sealed class PacketHeader
{
    public const int HEADER_LENGTH = 12;

    /// <summary>Keeps zeros and other noise from passing as a header.</summary>
    const int Mask = 0x5A3C;

    public PacketHeader(int body_length, int compress_length)
    {
        (BodyLength, CompressLengh) = (body_length, compress_length);
        HashKey = MakeHashKey();
    }

    public PacketHeader(Stream stream) => Read(stream);

    public PacketHeader(byte[] buffer, int offset = 0) => Read(buffer, offset);

    public int BodyLength { get; private set; }
    public int CompressLengh { get; private set; }
    public int HashKey { get; private set; }

    public void Read(Stream stream)
    {
        var head = new byte[HEADER_LENGTH];
        stream.ReadExactly(head);
        Read(head, 0);
    }

    public void Read(byte[] buffer, int offset)
    {
        BodyLength = BinaryPrimitives.ReadInt32LittleEndian(buffer.AsSpan(offset));
        CompressLengh = BinaryPrimitives.ReadInt32LittleEndian(buffer.AsSpan(offset + 4));
        HashKey = BinaryPrimitives.ReadInt32LittleEndian(buffer.AsSpan(offset + 8));
    }

    public void Write(Stream stream)
    {
        Span<byte> head = stackalloc byte[HEADER_LENGTH];
        BinaryPrimitives.WriteInt32LittleEndian(head, BodyLength);
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], CompressLengh);
        BinaryPrimitives.WriteInt32LittleEndian(head[8..], HashKey);
        stream.Write(head);
    }

    public int MakeHashKey() => unchecked(BodyLength + CompressLengh) ^ Mask;

    /// <summary>Whether the header is one, and the buffer holds its whole packet. Lengths from outside can be anything.</summary>
    public bool IsValidate(byte[] buffer) =>
        HashKey == MakeHashKey() && BodyLength >= 0 && CompressLengh >= 0 && buffer.Length >= (long)CompressLengh + HEADER_LENGTH;
}
