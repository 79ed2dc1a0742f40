using QuestMsg;
using Vantor.Sys.Quest;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>A tab with a list of quests. Those whose rewards wait come first, the last one found above all.</summary>
/// <typeparam name="T">A row of the list.</typeparam>
public abstract class QuestListPanel<T> : QuestPanelBase where T : QuestRow, new()
{
    private InfiniteScrollView2 _rows = null!;

    /// <summary>The row whose claim waits for its answer; -1 for none.</summary>
    private int _RewardItemId = -1;

    protected List<QuestUIData> QuestUIDataList { get; set; } = [];

    protected abstract AssetInfo RowSkin { get; }

    public override bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? balances)
    {
        if (_RewardItemId < 0)
        {
            return false;
        }
        var cell = _rows.GetItem(_RewardItemId);
        _RewardItemId = -1;
        return cell != null && cell.TryGetComponent<T>(out var row) && row.PlayeRewardEffect(ok, balances);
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
                row.OnPlayRewardOver += ShowAnew;
                row.OnRewardClickCallback += id =>
                {
                    QuestPanel.WaitForAnswer();
                    _RewardItemId = id;
                };
            }
            Fill(row, QuestUIDataList[index], index);
        };
    }

    /// <summary>Its go button closes the tab.</summary>
    protected abstract T AddRow(SceneObject cell);

    protected abstract void Fill(T row, QuestUIData quest, int index);

    protected void ShowRows() => _rows.Init(QuestUIDataList.Count, RowSkin.LoadTemplate(), Refresh: true);

    /// <summary>The player's quests of a type by what becomes of them.</summary>
    protected static ILookup<QuestStatus, QuestUIData> Sort(int type) => QuestSys.GetInstance().GetQuests(type).ToLookup(
        static quest => QuestSys.GetInstance().GetQuestStatus(quest),
        static quest => new QuestUIData { QuestData = quest, QuestInfo = InfoOf(quest) });

    protected static QuestInfo InfoOf(QUEST_INFO quest) => SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest.Id)!;
}
