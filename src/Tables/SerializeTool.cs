using System.Buffers.Binary;
using System.Text;
using Vantor.Net.Msg.Base;

/// <summary>
/// Reads and writes single values of a table file. Numbers have a fixed width and
/// are little-endian. A text is its length in bytes, followed by the text in UTF-8.
/// </summary>
public sealed partial class SerializeTool
{
    public void CustumSerializ_Write(Stream stream, bool value) => CustumSerializ_Write(stream, value ? (byte)1 : (byte)0);

    public void CustumSerializ_Write(Stream stream, byte value) => stream.WriteByte(value);

    public void CustumSerializ_Write(Stream stream, sbyte value) => stream.WriteByte((byte)value);

    public void CustumSerializ_Write(Stream stream, short value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteInt16LittleEndian(bytes, value);
        stream.Write(bytes);
    }

    public void CustumSerializ_Write(Stream stream, int value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        stream.Write(bytes);
    }

    public void CustumSerializ_Write(Stream stream, uint value) => CustumSerializ_Write(stream, (int)value);

    public void CustumSerializ_Write(Stream stream, long value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, value);
        stream.Write(bytes);
    }

    public void CustumSerializ_Write(Stream stream, float value) => CustumSerializ_Write(stream, BitConverter.SingleToInt32Bits(value));

    /// <summary>Writes a text. Null is written as an empty text.</summary>
    public void CustumSerializ_Write(Stream stream, string? value)
    {
        var bytes = Encoding.UTF8.GetBytes(value ?? "");
        CustumSerializ_Write(stream, bytes.Length);
        stream.Write(bytes);
    }

    internal static void ReadText(byte[] buf, ref int offset, out string value)
    {
        var start = offset;
        var count = 0;
        BufferTools.ReadBuffer(buf, ref offset, ref count);
        if (count < 0 || count > buf.Length - offset)
        {
            throw new ArgumentOutOfRangeException(null, $"a text of {count} bytes at {start} of {buf.Length}");
        }
        value = Encoding.UTF8.GetString(buf, offset, count);
        offset += count;
    }

    /// <summary>
    /// Returns a reference to the next bytes and moves the offset past them. Throws if the file is too short. Values
    /// can be read from there directly, since all devices on which the game runs use the byte order of the file.
    /// </summary>
    internal static ref byte Take(byte[] buf, ref int offset, int width)
    {
        if (width > buf.Length - offset)
        {
            throw new IndexOutOfRangeException($"{width} bytes at {offset} lie outside a file of {buf.Length}");
        }
        ref var start = ref buf[offset];
        offset += width;
        return ref start;
    }

    /// <summary>
    /// Reads the number of items that follow. Throws if the file is too short for that
    /// many items of <paramref name="width"/> bytes. A negative number is returned as 0.
    /// </summary>
    internal static int ReadCount(byte[] buf, ref int offset, int width)
    {
        var start = offset;
        var count = 0;
        BufferTools.ReadBuffer(buf, ref offset, ref count);
        if ((long)count * width > buf.Length - offset)
        {
            throw new IndexOutOfRangeException($"a count of {count} at {start}, with only {buf.Length - offset} bytes behind it");
        }
        return Math.Max(count, 0);
    }
}
