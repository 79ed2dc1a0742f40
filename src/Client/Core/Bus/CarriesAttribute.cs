namespace Vantor.Sys.SysMessage;

/// <summary>
/// What a kind of message gives to whoever hears it. A kind without it brings no payload, and its result is a reply's code
/// or 0. Senders and listeners that go by something else don't compile.
/// </summary>
/// <param name="payload">The payload's type; none when only the result tells something.</param>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class CarriesAttribute(Type? payload = null) : Attribute
{
    public Type? Payload { get; } = payload;

    /// <summary>What a number or a text stands for, in words.</summary>
    public string As { get; init; } = "";

    /// <summary>What the result says, in words. Left out where it is a reply's code, 0 for success.</summary>
    public string Result { get; init; } = "";

    /// <summary>The payload comes with this result only. For a kind that carries now one thing, now another.</summary>
    public int When { get; init; }

    /// <summary>The payload may be missing: listeners hear a type with a question mark.</summary>
    public bool MayBeNull { get; init; }
}
