namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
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
