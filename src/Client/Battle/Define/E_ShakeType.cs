namespace Vantor.Battle.Define;

/// <summary>The property of an entity that is shaken.</summary>
public enum E_ShakeType
{
    ShakeRotation,
    ShakePostion,
    ShakeScale,
}
