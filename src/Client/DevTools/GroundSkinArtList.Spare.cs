namespace Vantor.Game.Building;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GroundSkinArtList
{
    /// <summary>Does the same as <see cref="InstantiateBuilding"/>. Meant for a button with which artists change the level.</summary>
    public void UIInstanceBuilding(int lv) => InstantiateBuilding(lv);
}
