namespace Vantor.Battle.Define;

/// <summary>How often a behaviour plays that is about several.</summary>
public enum E_ShowType
{
    /// <summary>Once for all.</summary>
    Single,

    /// <summary>Once for each.</summary>
    Multiple,
}
