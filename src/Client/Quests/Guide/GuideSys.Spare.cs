namespace Vantor.Sys.Guide;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuideSys
{
    /// <summary>Returns how many guides the player has already seen.</summary>
    public int GetGuideOverCount() => _GuideData?.GuideIds.Count ?? 0;
}
