namespace Vantor.Battle.Define;

public enum E_Pattern
{
    Battle,

    /// <summary>A battle of the past is shown.</summary>
    Record,
}
