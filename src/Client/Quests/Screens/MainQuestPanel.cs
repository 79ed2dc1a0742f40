using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>The page with the side quests, despite its name. The main quest is shown beside every page.</summary>
public sealed class MainQuestPanel : QuestListPanel<MainButton>
{
    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Quest.Prefab.MainButton_prefab;

    public override bool Show()
    {
        var quests = GroupByStatus(QuestSys.Side);
        QuestUIDataList = [.. quests[QuestStatus.Reward].Reverse(), .. quests[QuestStatus.Running]]; // rewards to claim come first, the latest at the top
        ShowRows();
        return QuestUIDataList.Count > 0 || QuestSys.GetInstance().GetMainQuestData() != null; // whether any quest is left to do
    }

    /// <summary>Returns false, because <see cref="Show"/> already checks whether any quest is left.</summary>
    public override bool QuestOver() => false;

    protected override MainButton AddRow(SceneObject cell)
    {
        var row = cell.AddComponent<MainButton>();
        row.OnMainGoButtonClickEvent += Close;
        return row;
    }

    protected override void Fill(MainButton row, QuestUIData quest, int index) => row.ShowQuest(quest, index);
}
