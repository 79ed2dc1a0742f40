namespace Vantor.Battle.Define;

/// <summary>The points of a model to which objects can be attached.</summary>
public enum E_HangPoint
{
    None,
    Fire,
    Top,
    Body,
    Bottom,
    UI_StatusBar,
    H_RotPoint,
    V_RotPoint,
}
