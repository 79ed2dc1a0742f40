namespace Vantor.Sys.Guide;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuideSys
{
    /// <summary>Returns how many parts of the tutorial the player has finished, including hints.</summary>
    public int GetGuideOverCount() => _GuideData?.GuideIds.Count ?? 0;
}
