namespace Vantor.Data.Scheme;

/// <summary>The place of a value in a table. It consists of its parent's place, and of a member's name, a row's key or an index in a list.</summary>
public sealed record TablePlace(TablePlace? Parent, object Step)
{
    public override string ToString() => (Parent, Step) switch
    {
        (null, _) => Step.ToString()!,
        (_, int index) => $"{Parent}[{index}]",
        _ => $"{Parent}.{Step}",
    };
}
