namespace Vantor.Battle.Define;

/// <summary>Whether a battle is fought or replayed.</summary>
public enum E_Pattern
{
    Battle,

    /// <summary>The replay of a past battle.</summary>
    Record,
}
