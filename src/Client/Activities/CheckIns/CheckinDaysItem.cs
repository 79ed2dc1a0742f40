using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A card with a day of the month.</summary>
public sealed class CheckinDaysItem : CheckinItem
{
    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCircularCheckin;
}
