namespace Vantor.Battle.Define;

/// <summary>The width of the ground under an entity, in cells.</summary>
public enum E_PlotSize
{
    E_None = 0,
    E_Small = 4,
    E_Middle = 6,
    E_MiddleLarge = 8,
    E_Large = 10,
    E_Giant = 20,

    // The same widths, but with bare ground.
    E_EmptySmall = -4,
    E_EmptyMiddleLarge = -8,
}
