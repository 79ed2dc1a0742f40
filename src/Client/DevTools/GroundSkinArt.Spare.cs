namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GroundSkinArt
{
    /// <summary>Takes the loose buildings away.</summary>
    public void BuildingClear()
    {
        foreach (var place in (ReadOnlySpan<string>)["b2", "b5", "b8", "b9"])
        {
            GroundSkinArtList.Empty(Transform.Find(place));
        }
    }
}
