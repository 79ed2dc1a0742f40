namespace Vantor.Sys.Guide;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuideSys
{
    /// <summary>Returns how many of the tutorial's guides the player has seen.</summary>
    public int GetGuideOverCount() => _GuideData?.GuideIds.Count ?? 0;
}
