namespace Vantor.Sys.Guide;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuideSys
{
    /// <summary>Returns how many parts of the tutorial the player has finished, including hints.</summary>
    public int GetGuideOverCount() => _GuideData?.GuideIds.Count ?? 0;
}
