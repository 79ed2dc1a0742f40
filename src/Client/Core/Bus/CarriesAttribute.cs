namespace Vantor.Sys.SysMessage;

/// <summary>
/// Declares what a kind of message carries: a number, called the result, and a payload. Code that sends or expects another payload doesn't compile.
/// </summary>
/// <param name="payload">The payload's type; null if only the result carries information.</param>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class CarriesAttribute(Type? payload = null) : Attribute
{
    public Type? Payload { get; } = payload;

    /// <summary>What the payload means, in words, if it is a plain number or text.</summary>
    public string As { get; init; } = "";

    /// <summary>What the result means, in words. Empty if the result is the code of a server's answer (0 for success).</summary>
    public string Result { get; init; } = "";

    /// <summary>The result that comes with this payload. Set only for kinds whose payload depends on the result.</summary>
    public int When { get; init; }

    /// <summary>Whether the payload can be missing. Handlers then have to take a nullable type.</summary>
    public bool MayBeNull { get; init; }
}
