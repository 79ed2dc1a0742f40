using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>Reads or writes the values of a <see cref="Node"/>. So each kind of node needs only one method for both.</summary>
public sealed class BevStream
{
    private readonly BinaryReader? _reader;
    private readonly BinaryWriter? _writer;

    public BevStream(BinaryReader reader) => _reader = reader;

    public BevStream(BinaryWriter writer) => _writer = writer;

    public void ReadOrWrite(ref byte value)
    {
        value = _reader?.ReadByte() ?? value;
        _writer?.Write(value);
    }

    public void ReadOrWrite(ref bool value)
    {
        value = _reader?.ReadBoolean() ?? value;
        _writer?.Write(value);
    }

    public void ReadOrWrite(ref int value)
    {
        value = _reader?.ReadInt32() ?? value;
        _writer?.Write(value);
    }

    public void ReadOrWrite(ref float value)
    {
        value = _reader?.ReadSingle() ?? value;
        _writer?.Write(value);
    }

    public void ReadOrWrite(ref string value)
    {
        value = _reader?.ReadString() ?? value;
        _writer?.Write(value);
    }

    public void ReadOrWrite(ref Vector3 value)
    {
        ReadOrWrite(ref value.X);
        ReadOrWrite(ref value.Y);
        ReadOrWrite(ref value.Z);
    }

    /// <summary>Reads or writes an enum value as a byte.</summary>
    public void ReadOrWriteEnum<T>(ref T value) where T : struct, Enum => ReadOrWrite(ref Unsafe.As<T, byte>(ref value));

    public void ReadOrWrite(ref Dynamic<int> value)
    {
        if (!ReadOrWriteParameterName(ref value))
        {
            ReadOrWrite(ref value.Value);
        }
    }

    public void ReadOrWrite(ref Dynamic<float> value)
    {
        if (!ReadOrWriteParameterName(ref value))
        {
            ReadOrWrite(ref value.Value);
        }
    }

    public void ReadOrWrite(ref Dynamic<Vector3> value)
    {
        if (!ReadOrWriteParameterName(ref value))
        {
            ReadOrWrite(ref value.Value);
        }
    }

    /// <summary>
    /// Reads or writes the name of the parameter that provides the value. Returns false if the value is a constant, which the caller must then read or write.
    /// </summary>
    public bool ReadOrWriteParameterName<T>(ref Dynamic<T> value) where T : struct
    {
        var isNamed = value.Name != null;
        ReadOrWrite(ref isNamed);
        if (isNamed)
        {
            value.Name ??= "";
            ReadOrWrite(ref value.Name);
        }
        return isNamed;
    }
}
