using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>The page of the check-in for new players, with seven rewards, one a day.</summary>
public sealed class Checkin7Days : CheckinBoard
{
    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCheckin7Days;

    protected override CheckinItem CreateCard(bool isLast)
    {
        var card = Make<Checkin7DaysItem>(ABResourcesFolder.GetInstance().UI.Activity.Checkin.Prefab.Checkin7DaysItem_prefab, Controls.Get(isLast ? "LastItem" : "CheckinItems"));
        if (isLast)
        {
            card.ShowAsLast();
        }
        return card;
    }
}
