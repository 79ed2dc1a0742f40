namespace Vantor.Data.Scheme;

/// <summary>Where a value stands in a table: a member's name, a row's key or a list's index after that of its parent.</summary>
public sealed record TablePlace(TablePlace? Parent, object Step)
{
    public override string ToString() => (Parent, Step) switch
    {
        (null, _) => Step.ToString()!,
        (_, int index) => $"{Parent}[{index}]",
        _ => $"{Parent}.{Step}",
    };
}
