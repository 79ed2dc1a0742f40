namespace Vantor.Engine;

/// <summary>A condition of a transition: compares a parameter with a number by '=', '!' (not equal), '&lt;' or '&gt;'.</summary>
public readonly record struct AnimatorCondition(string Parameter, char Comparison, float Value)
{
    /// <summary>Reads a condition such as "count > 3", "isHome" (not 0) or "!isHome" (0).</summary>
    public static AnimatorCondition Parse(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts switch
        {
            [var name] when name[0] == '!' => new AnimatorCondition(name[1..], '=', 0),
            [var name] => new AnimatorCondition(name, '!', 0),
            [var name, "=" or "!" or "<" or ">", var number] =>
                new AnimatorCondition(name, parts[1][0], float.Parse(number, System.Globalization.CultureInfo.InvariantCulture)),
            _ => throw new FormatException($"\"{text}\" isn't a condition."),
        };
    }

    public bool Holds(float actual) => Comparison switch
    {
        '=' => actual == Value,
        '!' => actual != Value,
        '<' => actual < Value,
        _ => actual > Value,
    };
}
