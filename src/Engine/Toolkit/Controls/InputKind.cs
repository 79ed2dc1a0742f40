namespace Vantor.Engine;

/// <summary>What an input field lets the player type.</summary>
public enum InputKind
{
    Any,
    WholeNumber,
    DecimalNumber,

    /// <summary>ASCII letters and digits.</summary>
    Alphanumeric,
    EmailAddress,

    /// <summary>Any characters, shown as asterisks.</summary>
    Password,

    /// <summary>Digits, shown as asterisks.</summary>
    Pin,
}
