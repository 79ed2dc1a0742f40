namespace Vantor.Engine;

/// <summary>
/// Named values for shaders. Any name can be set, even if no shader reads it. A value that wasn't set is read as zero, or in a
/// material as the shader's initial value.
/// </summary>
public abstract class ShaderValues : EngineObject
{
    private Entry[] _entries = [];
    private int _count;

    /// <summary>Increases with every change.</summary>
    internal int Version { get; private set; }

    internal ReadOnlySpan<Entry> Entries => _entries.AsSpan(0, _count);

    public float GetFloat(PropertyId id) => GetEntry(id).Vector.X;

    public Vector4 GetVector(PropertyId id) => GetEntry(id).Vector;

    public Color GetColor(PropertyId id)
    {
        var value = GetEntry(id).Vector;
        return new Color(value.X, value.Y, value.Z, value.W);
    }

    public Texture? GetTexture(PropertyId id) => GetEntry(id).Object as Texture;

    public void SetFloat(PropertyId id, float value) => SetEntry(id, new Vector4(value, 0, 0, 0), null);

    public void SetInt(PropertyId id, int value) => SetFloat(id, value);

    public void SetVector(PropertyId id, Vector4 value) => SetEntry(id, value, null);

    public void SetColor(PropertyId id, Color value) => SetEntry(id, new Vector4(value.R, value.G, value.B, value.A), null);

    public void SetTexture(PropertyId id, Texture? value) => SetEntry(id, default, value);

    public void SetMatrix(PropertyId id, Matrix4x4 value) => SetEntry(id, default, value);

    public void Clear()
    {
        Array.Clear(_entries);
        _count = 0;
        Version++;
    }

    public void CopyFrom(ShaderValues other)
    {
        if (_entries.Length < other._count)
        {
            _entries = new Entry[other._count];
        }
        Array.Copy(other._entries, _entries, other._count);
        _count = other._count;
        Version++;
    }

    /// <summary>Gets the value that a name has before it is set. Returns false if there is none.</summary>
    private protected virtual bool TryGetInitialValue(PropertyId id, out Entry entry)
    {
        entry = default;
        return false;
    }

    /// <summary>Gets a value that was set. Returns false if the name still has its initial value.</summary>
    internal bool TryGet(PropertyId id, out Entry entry)
    {
        var index = IndexOf(id);
        entry = index < 0 ? default : _entries[index];
        return index >= 0;
    }

    private Entry GetEntry(PropertyId id)
    {
        if (!TryGet(id, out var entry))
        {
            TryGetInitialValue(id, out entry);
        }
        return entry;
    }

    private void SetEntry(PropertyId id, Vector4 vector, object? value)
    {
        var index = IndexOf(id);
        if (index < 0)
        {
            index = _count++;
            if (index == _entries.Length)
            {
                Array.Resize(ref _entries, Math.Max(4, index * 2));
            }
        }
        _entries[index] = new Entry(id, vector, value);
        Version++;
    }

    private int IndexOf(PropertyId id)
    {
        for (var i = 0; i < _count; i++)
        {
            if (_entries[i].Id == id)
            {
                return i;
            }
        }
        return -1;
    }

    /// <summary>A named value.</summary>
    /// <param name="Vector">The value if it is a number, a vector or a colour.</param>
    /// <param name="Object">The value if it is a texture or a matrix.</param>
    internal readonly record struct Entry(PropertyId Id, Vector4 Vector, object? Object);
}
