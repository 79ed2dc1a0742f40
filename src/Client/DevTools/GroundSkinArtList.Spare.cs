namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GroundSkinArtList
{
    /// <summary>Calls <see cref="InstantiateBuilding"/>, for a control of the test bench.</summary>
    public void UIInstanceBuilding(int lv) => InstantiateBuilding(lv);
}
