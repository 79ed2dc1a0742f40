using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>The page with the weekly quests and their reward boxes.</summary>
public sealed class WeeklyQuestPanel : DailyQuestPanel
{
    protected override int QuestType => QuestSys.Weekly;

    protected override ResourceType Points => ResourceType.RT_WeeklyRank;

    protected override int PointsText => 674006; // "Points this week"

    protected override List<QuestDailyReward> Boxes => Quests.WeeklyBoxes;

    protected override RECEIVE_REWARD_TYPE BoxType => RECEIVE_REWARD_TYPE.RrttWeeklyRank;

    protected override ulong ResetTime => Quests.QuestData?.WeeklyQuestResetTime ?? 0;

    protected override TimeTextType TimeType => TimeTextType.FullTime_Days;

    protected override ulong MinCountdownSeconds => 1; // hides the time until the next week when it reaches 0

    protected override DailyButton NewRow(SceneObject cell) => cell.AddComponent<WeeklyButton>();

    protected override BoxStatus StatusOf(QuestDailyReward box) => Quests.CheckWeeklyRank(box);

    protected override void Created()
    {
        base.Created();
        Quests.RequestCompleteQuestByType(Goal.LookAtWeeklyQuests); // completes the quest that asks the player to open this tab
    }
}
