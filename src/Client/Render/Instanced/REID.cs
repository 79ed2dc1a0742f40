namespace Vantor.Game.RenderInstantiate;

/// <summary>The id of a render element, which is a mesh with a material.</summary>
public readonly struct REID(long id) : IEquatable<REID>
{
    /// <summary>Factor by which the hash is multiplied before each character is added.</summary>
    private const ulong _factor = 131;

    public REID(string text) : this(BKDR_Hash(text))
    {
    }

    public long id { get; } = id;

    /// <summary>Returns the hash of a text, which is never negative.</summary>
    public static long BKDR_Hash(string text)
    {
        var hash = 0ul;
        foreach (var character in text)
        {
            hash = unchecked((hash * _factor) + character);
        }
        return (long)(hash & long.MaxValue);
    }

    public static bool operator ==(REID left, REID right) => left.id == right.id;

    public static bool operator !=(REID left, REID right) => left.id != right.id;

    public bool Equals(REID other) => id == other.id;

    public override bool Equals(object? obj) => obj is REID other && Equals(other);

    public override int GetHashCode() => unchecked((int)id);

    public override string ToString() => id.ToString();
}
