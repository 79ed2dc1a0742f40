namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet. The class is a tile of the test bench for the looks of the ground.</content>
public sealed partial class GroundSkinArtList
{
    /// <summary>Does the same as <see cref="InstantiateBuilding"/>. Meant for a button of the test bench.</summary>
    public void UIInstanceBuilding(int lv) => InstantiateBuilding(lv);
}
