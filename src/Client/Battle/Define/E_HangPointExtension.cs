namespace Vantor.Battle.Define;

/// <summary>Finds the names of hang points, the points of a model to which effects and health bars are attached.</summary>
public static class E_HangPointExtension
{
    /// <summary>Returns the name of the object that marks the point in a model; null if there is none.</summary>
    public static string? GetName(this E_HangPoint point) => point switch
    {
        E_HangPoint.Fire => "fire",
        E_HangPoint.Top => "top",
        E_HangPoint.Body => "body",
        E_HangPoint.Bottom => "bottom",
        E_HangPoint.UI_StatusBar => "UI_statusbar",
        E_HangPoint.H_RotPoint => "H_RotPoint", // turns to the left and right
        E_HangPoint.V_RotPoint => "V_RotPoint", // turns up and down
        _ => null,
    };
}
