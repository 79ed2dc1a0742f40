using QuestMsg;
using Vantor.Sys.Quest;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>Base class for a page with a list of quests. Derived classes choose and sort the quests.</summary>
/// <typeparam name="T">The type of the rows.</typeparam>
public abstract class QuestListPanel<T> : QuestPanelBase where T : QuestRow, new()
{
    private InfiniteScrollView2 _rows = null!;

    /// <summary>Index of the row whose reward is being claimed; -1 for none.</summary>
    private int _RewardItemId = -1;

    /// <summary>The quests of the rows, in their order.</summary>
    protected List<QuestUIData> QuestUIDataList { get; set; } = [];

    protected abstract AssetInfo RowSkin { get; }

    /// <summary>Plays the animation of a claimed reward. Returns whether an animation plays.</summary>
    /// <param name="ok">Whether the server has granted the reward.</param>
    /// <param name="resourceBar">The resource bar to which the rewards fly.</param>
    public override bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? resourceBar)
    {
        if (_RewardItemId < 0)
        {
            return false;
        }
        var cell = _rows.GetItem(_RewardItemId);
        _RewardItemId = -1;
        return cell != null && cell.TryGetComponent<T>(out var row) && row.PlayeRewardEffect(ok, resourceBar);
    }

    public override bool QuestOver() => QuestUIDataList.Count == 0;

    protected override void Created()
    {
        _rows = Controls.Get<InfiniteScrollView2>("Content");
        _rows._OnItemShow += (cell, index) =>
        {
            if (!cell.TryGetComponent<T>(out var row))
            {
                row = AddRow(cell);
                row.OnPlayRewardOver += RaiseRefresh;
                row.OnRewardClickCallback += claimedRow =>
                {
                    QuestPanel.WaitForAnswer();
                    _RewardItemId = claimedRow;
                };
            }
            Fill(row, QuestUIDataList[index], index);
        };
    }

    /// <summary>
    /// Adds the row's component to a cell of the list. When the player leaves to work on the quest, the row must call <see cref="QuestPanelBase.Close"/>.
    /// </summary>
    protected abstract T AddRow(SceneObject cell);

    protected abstract void Fill(T row, QuestUIData quest, int index);

    protected void ShowRows() => _rows.Init(QuestUIDataList.Count, RowSkin.LoadTemplate(), Refresh: true);

    /// <summary>Returns the player's quests of a type, grouped by status.</summary>
    protected static ILookup<QuestStatus, QuestUIData> GroupByStatus(int type) => QuestSys.GetInstance().GetQuests(type).ToLookup(
        static quest => QuestSys.GetInstance().GetQuestStatus(quest),
        static quest => new QuestUIData { QuestData = quest, QuestInfo = InfoOf(quest) });

    protected static QuestInfo InfoOf(QUEST_INFO quest) => SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest.Id)!;
}
