namespace Vantor.SDK;

/// <summary>The brand under which a game is published.</summary>
public enum Family
{
    Vantor,
    Corvale,
}
