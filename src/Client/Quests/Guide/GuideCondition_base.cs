namespace Vantor.Sys.Guide;

/// <summary>What sets off the guides of one kind. None of them comes twice, too late, before its turn, or where it can't run.</summary>
/// <param name="holds">What this kind waits for, besides: told the guide, and what the happening has told.</param>
public sealed class GuideCondition_base(Func<GuideInfo, object?, bool> holds)
{
    private static GuideSys Progress => GuideSys.GetInstance();

    /// <param name="data">What the happening has told.</param>
    public bool CheckCondition(GuideInfo guide, object? data)
    {
        if (guide.Posted)
        {
            return false;
        }
        if (Progress.IsGuideOver(guide.GuideId))
        {
            guide.Posted = true;
            return false;
        }
        if (Progress.IsGuideOver(guide.Repel) || !Progress.CheckGuideId((int)guide.GuideId))
        {
            guide.Posted = true;
            Progress.RequestGuideOver(guide.GuideId); // it comes too late
            return false;
        }
        var isNext = guide.BeforeGuideId <= 0 || Progress.IsLatest(guide.BeforeGuideId);
        return isNext && GuideConditionDetector.ReCheckGuide(guide, reset: false) && holds(guide, data);
    }
}
