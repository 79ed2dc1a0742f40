namespace Vantor.Battle.Define;

/// <summary>How many cells wide the ground under a fighter is.</summary>
public enum E_PlotSize
{
    E_None = 0,
    E_Small = 4,
    E_Middle = 6,
    E_MiddleLarge = 8,
    E_Large = 10,
    E_Giant = 20,

    // As large, but bare.
    E_EmptySmall = -4,
    E_EmptyMiddleLarge = -8,
}
