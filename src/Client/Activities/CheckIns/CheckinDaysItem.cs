using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A card of the monthly check-in, with one day and its reward.</summary>
public sealed class CheckinDaysItem : CheckinItem
{
    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCircularCheckin; // "circular", because the monthly check-in repeats
}
