namespace Vantor.Battle.Define;

/// <summary>How the new rotation of an entity is determined.</summary>
public enum E_RotationType
{
    /// <summary>Towards a point.</summary>
    ByLookAt,
    ByEulerAngles,
    /// <summary>Towards another entity.</summary>
    ByTurnTo,
}
