namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet. The class is a tile of the test bench for the looks of the ground.</content>
public sealed partial class GroundSkinArtList
{
    /// <summary>
    /// Shows the building on this tile at a level, counted from 0. Meant to be called by a control of the test bench; otherwise the same as
    /// <see cref="InstantiateBuilding"/>.
    /// </summary>
    public void UIInstanceBuilding(int lv) => InstantiateBuilding(lv);
}
