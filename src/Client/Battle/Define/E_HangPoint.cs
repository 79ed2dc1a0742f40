namespace Vantor.Battle.Define;

/// <summary>Where something hangs on a model.</summary>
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
