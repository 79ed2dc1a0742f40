namespace Vantor.Battle.Define;

/// <summary>How an entity moves, or which entities can be attacked.</summary>
public enum E_MarchingType
{
    /// <summary>For an attack: it reaches entities on the ground and in the air.</summary>
    All = 0,
    /// <summary>For an entity: not set.</summary>
    eNull = All,
    Ground = 1,
    Flight = 2,
}
