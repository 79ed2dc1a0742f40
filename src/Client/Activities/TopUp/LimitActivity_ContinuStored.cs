using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page of the event that counts the days on which the player tops up.</summary>
public sealed class LimitActivity_ContinuStored : StoredActivityPage
{
    private const int _topUpDaysText = 405368;
    private const int _daysToNextGiftText = 405369;

    private InfiniteScrollView2 _list = null!;
    private SceneObject _rowTemplate = null!;

    /// <summary>The rows with the gifts for single days.</summary>
    private List<ST_ACTIVITY_CFG> type1InfoList = [];

    protected override int Rules => 405371; // text id

    protected override void Init()
    {
        base.Init();
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.ContinuStored.Prefab.LimitActivity_ContinuStoredItem_prefab.LoadTemplate();
        _list = Controls.Get<InfiniteScrollView2>("Content");
        _list._OnItemShow += (cell, index) =>
            cell.GetOrAddComponent<LimitActivity_ContinuStoredItem>().Show(Data, type1InfoList[index], CanEarnToday(index));
    }

    protected override void ShowRows(List<ST_ACTIVITY_CFG> rows)
    {
        type1InfoList = rows.FindAll(static row => row.ListType == StoredActivitySys.Days);
        _list.Init(type1InfoList.Count, _rowTemplate);
        // Scrolls to the first gift that can be claimed.
        var claimable = rows.FindIndex(row => StoredActivitySys.CanClaim(Data, row));
        _list.SetContentPosByItemId(claimable < 0 ? (int)Progress : claimable);
        var milestones = rows.FindAll(static row => row.ListType == StoredActivitySys.Milestones);
        CellRow.Show(Controls.Get("GO_Reward"), ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.ContinuStored.Prefab.ContinuDay_RewardItem_prefab, milestones, (ContinuDay_RewardItem item, ST_ACTIVITY_CFG row) => item.Show(Data, row), name: "Gift");
        Controls.Get<Label>("Text_ContinuDay").Text = Text(_topUpDaysText, Progress.ToString());
        ShowNextGoal(milestones, _daysToNextGiftText);
    }

    /// <summary>Whether a top-up today would earn the gift of this row.</summary>
    private bool CanEarnToday(int index)
    {
        var hasToppedUpToday = Data.ActivityStatus is { Param: not 0 }; // Param is the number of gems topped up today
        var dayOfEvent = SysMgr.Today - SysMgr.DayOf(Data.StartTime) + 1;
        var canBeReached = GoalOf(type1InfoList[index]) <= dayOfEvent; // each day counts once, so the third row can't be reached before the third day
        return index == Progress && canBeReached && !hasToppedUpToday;
    }
}
