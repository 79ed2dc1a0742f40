namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GroundSkinArt
{
    /// <summary>Removes the buildings below this object's children "b2", "b5", "b8" and "b9".</summary>
    public void BuildingClear()
    {
        foreach (var childName in (ReadOnlySpan<string>)["b2", "b5", "b8", "b9"])
        {
            GroundSkinArtList.RemoveChildren(Transform.Find(childName));
        }
    }
}
