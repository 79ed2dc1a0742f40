namespace Vantor.Battle.Define;

/// <summary>How something turns.</summary>
public enum E_RotationType
{
    /// <summary>To a point.</summary>
    ByLookAt,
    ByEulerAngles,
    /// <summary>To someone else.</summary>
    ByTurnTo,
}
