using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.Achievement;

/// <summary>Shows achievements in a list. Those with a reward to claim come first.</summary>
internal sealed class AchievementRows
{
    private readonly InfiniteScrollView2 _list;
    private List<QuestUIData> _quests = [];

    /// <param name="onGo">Called when the player clicks an achievement's "Go" button.</param>
    public AchievementRows(InfiniteScrollView2 list, Action onGo)
    {
        _list = list;
        _list._OnItemShow += (cell, index) =>
        {
            var row = cell.GetOrAddComponent<AchievementRewarItem>(added => added.GoEvent += onGo);
            row.Show(_quests[index]);
        };
    }

    /// <param name="keepsPosition">Whether the list keeps its scroll position.</param>
    public void Show(IEnumerable<AchievementQuestInfo> achievements, bool keepsPosition)
    {
        var quests = QuestSys.GetInstance();
        var table = SchemeMgr.singleton.GetQuestInfoMgr();
        _quests =
        [
            .. achievements.OrderBy(achievement => quests.GetQuestStatus(achievement.AchievementId) switch
            {
                QuestStatus.Reward => 0,
                QuestStatus.Running or QuestStatus.Disabled => 1, // Disabled: the player's level or expedition stage is too low
                _ => 2,
            }).Select(achievement => new QuestUIData { QuestData = quests.GetQuestData(achievement.AchievementId), QuestInfo = table.GetQuestInfo(achievement.AchievementId)! }),
        ];
        _list.Init(_quests.Count, AchievementRewarItem.Template, keepsPosition);
    }
}
