using System.Buffers.Binary;

namespace Vantor.Net.Msg.Base;

/// <summary>Reads and writes values of fixed width in a byte array, little-endian. Each call moves the offset past the value.</summary>
public static partial class BufferTools
{
    public static void WriteBuffer(byte[] buf, ref int Offset, ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Next(buf, ref Offset, 2), value);

    public static void WriteBuffer(byte[] buf, ref int Offset, uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Next(buf, ref Offset, 4), value);

    /// <summary>Copies the first <paramref name="count"/> bytes (not elements) of an array of a primitive type.</summary>
    public static void WriteBuffer<T>(byte[] buf, ref int Offset, T[] value, int count)
    {
        Buffer.BlockCopy(value, 0, buf, Offset, count);
        Offset += count;
    }

    public static void ReadBuffer(byte[] buf, ref int Offset, ref byte value) => value = Next(buf, ref Offset, 1)[0];

    public static void ReadBuffer(byte[] buf, ref int Offset, ref sbyte value) => value = (sbyte)Next(buf, ref Offset, 1)[0];

    public static void ReadBuffer(byte[] buf, ref int Offset, ref short value) => value = BinaryPrimitives.ReadInt16LittleEndian(Next(buf, ref Offset, 2));

    public static void ReadBuffer(byte[] buf, ref int Offset, ref ushort value) => value = BinaryPrimitives.ReadUInt16LittleEndian(Next(buf, ref Offset, 2));

    public static void ReadBuffer(byte[] buf, ref int Offset, ref int value) => value = BinaryPrimitives.ReadInt32LittleEndian(Next(buf, ref Offset, 4));

    public static void ReadBuffer(byte[] buf, ref int Offset, ref uint value) => value = BinaryPrimitives.ReadUInt32LittleEndian(Next(buf, ref Offset, 4));

    public static void ReadBuffer(byte[] buf, ref int Offset, ref float value) => value = BinaryPrimitives.ReadSingleLittleEndian(Next(buf, ref Offset, 4));

    private static Span<byte> Next(byte[] buf, ref int offset, int width)
    {
        if (offset < 0 || offset > buf.Length - width)
        {
            throw new IndexOutOfRangeException($"{width} bytes at {offset} lie outside a buffer of {buf.Length}");
        }
        var bytes = buf.AsSpan(offset, width);
        offset += width;
        return bytes;
    }
}
