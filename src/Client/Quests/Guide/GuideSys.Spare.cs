namespace Vantor.Sys.Guide;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuideSys
{
    public int GetGuideOverCount() => _GuideData?.GuideIds.Count ?? 0;
}
