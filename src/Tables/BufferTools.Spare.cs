using System.Buffers.Binary;

namespace Vantor.Net.Msg.Base;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class BufferTools
{
    public static void WriteBuffer(byte[] buf, ref int Offset, bool value) => Next(buf, ref Offset, 1)[0] = value ? (byte)1 : (byte)0;

    public static void WriteBuffer(byte[] buf, ref int Offset, byte value) => Next(buf, ref Offset, 1)[0] = value;

    public static void WriteBuffer(byte[] buf, ref int Offset, sbyte value) => Next(buf, ref Offset, 1)[0] = (byte)value;

    public static void WriteBuffer(byte[] buf, ref int Offset, short value) => BinaryPrimitives.WriteInt16LittleEndian(Next(buf, ref Offset, 2), value);

    public static void WriteBuffer(byte[] buf, ref int Offset, int value) => BinaryPrimitives.WriteInt32LittleEndian(Next(buf, ref Offset, 4), value);

    public static void WriteBuffer(byte[] buf, ref int Offset, long value) => BinaryPrimitives.WriteInt64LittleEndian(Next(buf, ref Offset, 8), value);

    public static void WriteBuffer(byte[] buf, ref int Offset, ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Next(buf, ref Offset, 8), value);

    public static void WriteBuffer(byte[] buf, ref int Offset, float value) => BinaryPrimitives.WriteSingleLittleEndian(Next(buf, ref Offset, 4), value);

    /// <summary>Reads a bool. Only the byte 1 is true.</summary>
    public static void ReadBuffer(byte[] buf, ref int Offset, ref bool value) => value = Next(buf, ref Offset, 1)[0] == 1;

    public static void ReadBuffer(byte[] buf, ref int Offset, ref long value) => value = BinaryPrimitives.ReadInt64LittleEndian(Next(buf, ref Offset, 8));

    public static void ReadBuffer(byte[] buf, ref int Offset, ref ulong value) => value = BinaryPrimitives.ReadUInt64LittleEndian(Next(buf, ref Offset, 8));

    /// <summary>Copies <paramref name="count"/> bytes (not elements) into the existing array, from its start.</summary>
    public static void ReadBuffer<T>(byte[] buf, ref int Offset, ref T[] value, int count)
    {
        Buffer.BlockCopy(buf, Offset, value, 0, count);
        Offset += count;
    }
}
