namespace Vantor.Battle.Define;

/// <summary>The points of a model to which objects can be attached.</summary>
public enum E_HangPoint
{
    /// <summary>Another part of the model, which is found by its name. Without a name, <see cref="Bottom"/>.</summary>
    None,
    /// <summary>Where missiles leave the model.</summary>
    Fire,
    Top,
    Body,
    Bottom,
    /// <summary>Where the health bar is.</summary>
    UI_StatusBar,
    /// <summary>The part that turns to the left and right, such as a tower's gun.</summary>
    H_RotPoint,
    /// <summary>A part that could turn up and down. No model has it yet.</summary>
    V_RotPoint,
}
