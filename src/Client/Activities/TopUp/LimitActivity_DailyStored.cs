using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page of the event with gifts for the number of gems that the player tops up within a day.</summary>
public sealed class LimitActivity_DailyStored : StoredActivityPage
{
    private const int _topUpMoreText = 405359;

    /// <summary>The day whose gifts are shown, from 1.</summary>
    private int _day;

    protected override int Rules => 405364; // text id

    protected override void ShowTime(TimeTextCtrl time) => time.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime());

    protected override void Frame()
    {
        if (_day != StoredActivitySys.GetDay(Data))
        {
            Show();
        }
    }

    protected override void ShowRows(List<ST_ACTIVITY_CFG> rows)
    {
        _day = StoredActivitySys.GetDay(Data);
        var skin = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.DailyStored.Prefab.LimitActivity_DailyStoredItem_prefab;
        CellRow.Show(Controls.Get("GO_ItemView"), skin, rows, (LimitActivity_DailyStoredItem item, ST_ACTIVITY_CFG row) => item.Show(Data, row), name: "Row");
        var highestGoal = rows.Select(GoalOf).DefaultIfEmpty(1u).Max();
        Controls.Get<Image>("Image_Bar").FillAmount = Math.Min(1, Progress / (float)highestGoal);
        Controls.Get<Label>("Text_ProValue").Text = $"{Math.Min(Progress, highestGoal)}/{highestGoal}";
        ShowNextGoal(rows, _topUpMoreText);
    }
}
