namespace Vantor.Battle.Define;

/// <summary>The width of the ground under a hero in the dungeon editor, in cells.</summary>
public enum E_PlotSize
{
    E_None = 0,
    E_Small = 4,
    E_Middle = 6,
    E_MiddleLarge = 8,
    E_Large = 10,
    E_Giant = 20,

    /// <summary>As wide as <see cref="E_Small"/>, but invisible.</summary>
    E_EmptySmall = -4,
    /// <summary>As wide as <see cref="E_MiddleLarge"/>, but invisible.</summary>
    E_EmptyMiddleLarge = -8,
}
