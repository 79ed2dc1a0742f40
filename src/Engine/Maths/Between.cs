namespace Vantor.Engine;

/// <summary>A range of numbers, from which random values are picked.</summary>
public readonly record struct Between(float From, float To)
{
    public static implicit operator Between(float value) => new(value, value);

    public float Pick() => From + ((To - From) * Random.Shared.NextSingle());
}
