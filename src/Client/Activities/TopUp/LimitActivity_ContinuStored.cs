using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>For the number of days with a top-up: a gift for each of them, and larger ones on the way.</summary>
public sealed class LimitActivity_ContinuStored : StoredActivityView
{
    private const int _day = 405365;
    private const int _days = 405368;
    private const int _missing = 405369;

    protected override int Rules => 405371;

    protected override void ShowRows(List<ST_ACTIVITY_CFG> rows)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.ContinuStored.Prefab;
        var days = rows.FindAll(static row => row.ListType == StoredActivitySys.Days);
        var next = Data.ActivityStatus is { Param: not 0 } ? null : days.ElementAtOrDefault((int)Progress); // today has counted already
        Fill<LimitActivity_StoredItem>(Controls.Get("GO_ItemView"), "Row", skins.LimitActivity_ContinuStoredItem_prefab, days, (item, row) =>
        {
            item.Show(Data, row, Text(_day, row.Value1), "");
            item.ShowToday(row == next && GoalOf(row) <= StoredActivitySys.GetDay(Data));
        });
        var milestones = rows.FindAll(static row => row.ListType == StoredActivitySys.Milestones);
        Fill<ContinuDay_RewardItem>(Controls.Get("GO_Reward"), "Gift", skins.ContinuDay_RewardItem_prefab, milestones, (item, row) => item.Show(Data, row, Text(_day, row.Value1)));
        Controls.Get<Label>("Text_ContinuDay").Text = Text(_days, Progress.ToString());
        var gift = milestones.Select(GoalOf).Where(goal => goal > Progress).DefaultIfEmpty().Min();
        Controls.Get("Text_Tip").SetActive(gift > 0);
        Controls.Get<Label>("Text_Tip").Text = Text(_missing, (gift - Progress).ToString());
    }
}
