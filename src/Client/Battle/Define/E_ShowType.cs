namespace Vantor.Battle.Define;

/// <summary>How often a behaviour is played if it has several targets.</summary>
public enum E_ShowType
{
    /// <summary>Once for all targets.</summary>
    Single,

    /// <summary>Once for each target.</summary>
    Multiple,
}
