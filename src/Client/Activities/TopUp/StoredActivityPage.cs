using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>Base class of the pages for top-up events, which show the player's progress and lead to the mall.</summary>
public abstract class StoredActivityPage : ActivityBase
{
    private TimeTextCtrl _time = null!;

    public int ActivityId { get; set; }

    /// <summary>The event as the server last sent it; empty before that. Each row is a goal with its gift.</summary>
    protected ST_ACTIVITY_DATA Data { get; private set; } = new();

    /// <summary>The amount topped up or, in the event whose goals are days, the number of days with a top-up.</summary>
    protected uint Progress => StoredActivitySys.GetProgress(Data);

    /// <summary>Id of the text that explains the event.</summary>
    protected abstract int Rules { get; }

    /// <summary>Returns the rewards in the gift of a row.</summary>
    public static List<QuestReward> RewardsOf(ST_ACTIVITY_CFG row) => UITools.GetInstance().SerializeQuestReward(row.Value2, row.Value3, GuildResStr: null);

    /// <summary>Returns the progress that the gift of a row requires.</summary>
    protected static uint GoalOf(ST_ACTIVITY_CFG row) => uint.TryParse(row.Value1, out var goal) ? goal : 0;

    protected override void Init()
    {
        var tip = Controls.Get("Button_Tip");
        Controls.OnClick("Button_Tip", () => MessagePanelMgr.GetInstance().ShowTip(Text(Rules), tip, OffectX: -0.5f, TipPivotX: 1));
        Controls.OnClick("Button_ToMall", GoToMall);
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        HearWhileShown(SysMessageTypes.SMT_Activity_Stored_Refresh, Show);
        this.Hear<MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD>(SysMessageTypes.SMT_Activity_Stored_GetReward_Return, ShowResult);
    }

    protected override void Show()
    {
        Data = StoredActivitySys.GetInstance().GetActivityDataBuyId(ActivityId) ?? Data;
        ShowRows([.. StoredActivitySys.GetRows(Data)]);
        ShowTime(_time);
        RefreshTab();
    }

    /// <summary>Shows how much time is left to reach the goals.</summary>
    protected virtual void ShowTime(TimeTextCtrl time) =>
        time.ShowTime(SysMgr.GetInstance().SecondsUntil(StoredActivitySys.EndOf(Data)), styleTxt: Text(SharedTexts.OfferEndsIn), aType: TimeTextType.TwoTime); // such as 1d2h

    /// <summary>Shows the goals that apply today, with their gifts.</summary>
    protected abstract void ShowRows(List<ST_ACTIVITY_CFG> rows);

    /// <summary>Shows how much is missing for the next goal. Hides this if all goals are reached.</summary>
    /// <param name="text">Id of a text with a placeholder for the missing amount.</param>
    private protected void ShowNextGoal(List<ST_ACTIVITY_CFG> rows, int text)
    {
        var nextGoal = rows.Select(GoalOf).Where(goal => goal > Progress).DefaultIfEmpty().Min();
        Controls.Get("Text_Tip").SetActive(nextGoal > 0); // 0 if all goals are reached
        Controls.Get<Label>("Text_Tip").Text = Text(text, (nextGoal - Progress).ToString());
    }

    protected void GoToMall() => GoToFeature(Feature.GemPacks);

    private void ShowResult(int Result, MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD reply)
    {
        if (reply.ActivityId != ActivityId)
        {
            return;
        }
        if (Result != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(Result, $"A gift of top-up event {ActivityId} is refused: {Result}");
        }
        else if (Data.ActivityCfgs.FirstOrDefault(row => row.List == reply.ListId) is { } row)
        {
            RewardInfo.ShowGained(RewardsOf(row));
        }
        Show();
    }
}
