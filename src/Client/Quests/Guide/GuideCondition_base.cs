namespace Vantor.Sys.Guide;

/// <summary>
/// The condition that starts all guides with the same <see cref="GuideInfo.Type"/>. A guide is a part of the tutorial with several steps.
/// </summary>
/// <param name="isMet">Checks what this type requires. The object is the data of the message that triggers the check, if any.</param>
public sealed class GuideCondition_base(Func<GuideInfo, object?, bool> isMet)
{
    private static GuideSys Progress => GuideSys.GetInstance();

    /// <summary>Whether a guide has to start now. A guide that has become superfluous is recorded as seen.</summary>
    /// <param name="data">The data of the message that has triggered the check, if any.</param>
    public bool CheckCondition(GuideInfo guide, object? data)
    {
        if (guide.Posted)
        {
            return false; // the guide has already started, or isn't needed any more
        }
        if (Progress.IsGuideOver(guide.GuideId))
        {
            guide.Posted = true;
            return false;
        }
        // Repel is the id of a guide that makes this one superfluous. CheckGuideId is false if the player has seen a later guide.
        if (Progress.IsGuideOver(guide.Repel) || !Progress.CheckGuideId((int)guide.GuideId))
        {
            guide.Posted = true;
            Progress.RequestGuideOver(guide.GuideId); // too late to show it, so it counts as seen
            return false;
        }
        var isNext = guide.BeforeGuideId <= 0 || Progress.IsLatest(guide.BeforeGuideId);
        return isNext
            && GuideConditionDetector.ReCheckGuide(guide, reset: false) // whether it can run in the current view
            && isMet(guide, data);
    }
}
