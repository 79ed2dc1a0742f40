namespace Vantor.Battle.Define;

/// <summary>What shakes.</summary>
public enum E_ShakeType
{
    ShakeRotation,
    ShakePostion,
    ShakeScale,
}
