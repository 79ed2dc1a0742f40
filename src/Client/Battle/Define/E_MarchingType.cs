namespace Vantor.Battle.Define;

/// <summary>How a unit gets about, or who can be attacked.</summary>
public enum E_MarchingType
{
    All = 0,
    eNull = All,
    Ground = 1,
    Flight = 2,
}
