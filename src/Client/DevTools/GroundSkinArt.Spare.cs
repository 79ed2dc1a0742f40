namespace Vantor.Game.Building;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GroundSkinArt
{
    /// <summary>Removes the buildings that belong to this object.</summary>
    public void BuildingClear()
    {
        foreach (var buildingParent in (ReadOnlySpan<string>)["b2", "b5", "b8", "b9"])
        {
            GroundSkinArtList.RemoveChildren(Transform.Find(buildingParent));
        }
    }
}
