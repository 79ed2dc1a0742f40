using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>Reads or writes the values of a node, so that one method of the node serves both directions.</summary>
public sealed class BevStream
{
    private readonly BinaryReader? _reader;
    private readonly BinaryWriter? _writer;

    public BevStream(BinaryReader reader) => _reader = reader;

    public BevStream(BinaryWriter writer) => _writer = writer;

    public void Value(ref byte value)
    {
        value = _reader?.ReadByte() ?? value;
        _writer?.Write(value);
    }

    public void Value(ref bool value)
    {
        value = _reader?.ReadBoolean() ?? value;
        _writer?.Write(value);
    }

    public void Value(ref int value)
    {
        value = _reader?.ReadInt32() ?? value;
        _writer?.Write(value);
    }

    public void Value(ref float value)
    {
        value = _reader?.ReadSingle() ?? value;
        _writer?.Write(value);
    }

    public void Value(ref string value)
    {
        value = _reader?.ReadString() ?? value;
        _writer?.Write(value);
    }

    public void Value(ref Vector3 value)
    {
        Value(ref value.X);
        Value(ref value.Y);
        Value(ref value.Z);
    }

    /// <summary>Reads or writes an enum value as a byte.</summary>
    public void Choice<T>(ref T value) where T : struct, Enum => Value(ref Unsafe.As<T, byte>(ref value));

    public void Value(ref Dynamic<int> value)
    {
        if (!IsNamed(ref value))
        {
            Value(ref value.Value);
        }
    }

    public void Value(ref Dynamic<float> value)
    {
        if (!IsNamed(ref value))
        {
            Value(ref value.Value);
        }
    }

    public void Value(ref Dynamic<Vector3> value)
    {
        if (!IsNamed(ref value))
        {
            Value(ref value.Value);
        }
    }

    /// <summary>Whether the value comes from a parameter. If so, reads or writes the parameter's name, which the file has instead.</summary>
    public bool IsNamed<T>(ref Dynamic<T> value) where T : struct
    {
        var isNamed = value.Name != null;
        Value(ref isNamed);
        if (isNamed)
        {
            value.Name ??= "";
            Value(ref value.Name);
        }
        return isNamed;
    }
}
