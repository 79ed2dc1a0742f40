namespace Vantor.Engine;

/// <summary>What an input field lets the player type.</summary>
public enum InputKind
{
    Any,
    WholeNumber,
    DecimalNumber,

    /// <summary>Letters and digits without accents.</summary>
    Alphanumeric,
    EmailAddress,

    /// <summary>Shown as stars.</summary>
    Password,

    /// <summary>Digits, shown as stars.</summary>
    Pin,
}
