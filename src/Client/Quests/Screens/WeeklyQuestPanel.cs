using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>The same for the week. To look at it is a quest, too.</summary>
public sealed class WeeklyQuestPanel : DailyQuestPanel
{
    protected override int QuestType => QuestSys.Weekly;

    protected override ResourceType Points => ResourceType.RT_WeeklyRank;

    protected override int PointsText => 674006;

    protected override List<QuestDailyReward> Boxes => Quests.WeeklyBoxes;

    protected override RECEIVE_REWARD_TYPE BoxType => RECEIVE_REWARD_TYPE.RrttWeeklyRank;

    protected override ulong ResetTime => Quests.QuestData?.WeeklyQuestResetTime ?? 0;

    protected override TimeTextType TimeType => TimeTextType.FullTime_Days;

    protected override ulong FewestSeconds => 1;

    protected override DailyButton NewRow(SceneObject cell) => cell.AddComponent<WeeklyButton>();

    protected override BoxStatus StatusOf(QuestDailyReward box) => Quests.CheckWeeklyRank(box);

    protected override void Created()
    {
        base.Created();
        Quests.RequestCompleteQuestByType(Goal.LookAtWeek);
    }
}
