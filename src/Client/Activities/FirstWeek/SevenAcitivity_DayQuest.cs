using Vantor.Sys.Quest;

namespace Vantor.UI.Activity;

/// <summary>The reward box for finishing all quests of a day, or of all days.</summary>
public sealed class SevenAcitivity_DayQuest : SkinPart
{
    private bool _isBoxForAllDays;

    /// <summary>Number of the day, from 1.</summary>
    public int DayId { get; set; }

    private static SevenQuestSys Event => SevenQuestSys.GetInstance();

    /// <param name="ActivityId">Id of the current week of quests.</param>
    public void Show(int ActivityId)
    {
        const int grandPrizeText = 405209;
        const int finishEveryDayText = 405210;
        const int firstDayText = 405309; // the texts of the other days follow
        var table = SchemeMgr.singleton.GetActivityInfoMgr();
        var day = DayId - 1;
        var isDayClaimed = Event.HasReward(day);
        // Once the player has claimed the last day's box, its place shows the box for all days.
        _isBoxForAllDays = isDayClaimed && DayId == table.GetSevenActivityDayCount(ActivityId);
        var isClaimed = _isBoxForAllDays ? Event.BoxOpened() : isDayClaimed;
        var canClaim = _isBoxForAllDays ? Event.BoxCanOpen() : Event.CheckDayQuestOver(day) && !isClaimed;
        var caption = _isBoxForAllDays ? $"{Text(grandPrizeText)}{Colon}{Text(finishEveryDayText)}" : Text(firstDayText + day);
        Controls.Get<Label>("Text_Box").Text = isClaimed ? Text(SharedTexts.Claimed) : caption;
        Controls.Get("Text_Box").SetActive(!canClaim);
        Controls.Get("Button_Box").SetActive(canClaim);
        var box = _isBoxForAllDays ? day + 1 : day; // the box for all days follows that of the last day
        RewardCells.ShowAll(Controls.Get("GO_Box"), table.GetQuestRewardList(ActivityId, box)?.RewardList ?? [], isClaimed);
    }

    protected override void Created() => Controls.OnClick("Button_Box", () =>
    {
        if (_isBoxForAllDays)
        {
            Event.RequestUltimate(); // claims the box for all days
            return;
        }
        Event.RequestDayReward(DayId); // claims the box for this day
    });
}
