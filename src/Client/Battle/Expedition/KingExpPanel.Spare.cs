using Vantor.Sys.KingExpedition;

namespace Vantor.UI.KingExp;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class KingExpPanel
{
    /// <summary>Shows the name of the first stage whose gift can be claimed.</summary>
    public void SetCurStageTaskValue()
    {
        var chapter = Table.GetChapterInfo(FindUnCompleteChapterId().unCompleteChapterId)!;
        var quest = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(chapter.QuestList[Math.Max(taskCanReceiveList.IndexOf(true), 0)])!;
        Controls.Get<Label>("Text_TaskKingExpPro").Text = KingExpeditionSys.StageName(quest.StepInfoList[0].QuestValue1);
    }
}
