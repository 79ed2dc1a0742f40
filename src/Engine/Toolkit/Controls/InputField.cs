namespace Vantor.Engine;

public enum InputKind
{
    Any,
    WholeNumber,
    DecimalNumber,

    /// <summary>Letters and digits.</summary>
    Alphanumeric,
    Name,
    EmailAddress,

    /// <summary>Shown as stars.</summary>
    Password,

    /// <summary>Digits, shown as stars.</summary>
    Pin,
}

/// <summary>A line or a box in which the player types.</summary>
public sealed class InputField : Control
{
    public Label? Label;
    public Graphic? Placeholder;
    public InputKind Kind;
    public bool MultiLine;

    /// <summary>Greatest number of characters; 0 for any.</summary>
    public int MaxLength;

    /// <summary>Decides about each typed character: text so far, its place, the character; '\0' refuses it.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    [Saved] private string _text = "";

    /// <summary>Every change, also one by code.</summary>
    public Listeners<string> Changed { get; } = new();

    /// <summary>The field has lost the keyboard, or Return was pressed in a single line.</summary>
    public Listeners<string> Ended { get; } = new();

    /// <summary>Return was pressed in a single line.</summary>
    public Listeners<string> Submitted { get; } = new();

    public string Text { get => _text; set => _text = value ?? ""; }

    public bool IsFocused { get; private set; }

    /// <summary>The caret, as a place in the text.</summary>
    public int Caret { get; set; }

    public void Focus() => IsFocused = true;

    public void Unfocus() => IsFocused = false;
}
