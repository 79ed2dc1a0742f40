namespace Vantor.Engine;

/// <summary>A range of numbers, from which random values are picked.</summary>
public readonly record struct Between(float From, float To)
{
    /// <summary>Converts a number to a range that contains only this number.</summary>
    public static implicit operator Between(float value) => new(value, value);

    /// <summary>Returns a random number from the range.</summary>
    public float Pick() => From + ((To - From) * Random.Shared.NextSingle());
}
