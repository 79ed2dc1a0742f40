namespace Vantor.Battle.Define;

/// <summary>How an entity moves, or which entities can be attacked.</summary>
public enum E_MarchingType
{
    All = 0,
    eNull = All,
    Ground = 1,
    Flight = 2,
}
