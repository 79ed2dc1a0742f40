using MailMsg;
using Vantor.Sys.Mail;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.UI.Arena.SkyArena;

/// <content>The part with the latest reports of all kinds of battles. The reports are mails, called "war mails" in names.</content>
public sealed partial class SkyArenaViewPanel
{
    private List<MAIL_INFO> allWarMailDataList = [];

    private void InitReports()
    {
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (cell, index) =>
        {
            var line = cell.GetOrAddComponent<WarScrollTextItem>(added => added.TextItemClickEvent += OpenReports);
            line.InitItem(WarReports.Describe(allWarMailDataList[index]));
            line.ShowKind(allWarMailDataList[index].GetTitle()); // each kind of battle has its own points
        };
        this.Hear(SysMessageTypes.SMT_Mail_List, ShowReports);
        this.Hear(SysMessageTypes.SMT_Mail_Unread, ShowNewReportMark);
        MailSys.GetInstance().RequestMail();
    }

    private void ShowReports()
    {
        var template = ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.WarScrollTextItem_prefab.LoadTemplate();
        allWarMailDataList = WarReports.SortWarMail(MailSys.GetInstance().GetMailList()?.MailData);
        Controls.Get<InfiniteScrollView2>("Content").Init(allWarMailDataList.Count, template);
        Controls.Get("GO_Reports").SetActive(allWarMailDataList.Count > 0); // without reports, the heroes behind the list are visible
        ShowNewReportMark();
    }

    private void ShowNewReportMark() =>
        Controls.ShowWhile("Image_NewWarTip", () => MailSys.GetInstance().NewWarMail > 0 || allWarMailDataList.Exists(static mail => !mail.MailStatus.ReadFlag));

    private void OpenReports()
    {
        Controls.ShowWhile("Image_NewWarTip", static () => false);
        MailSys.GetInstance().NewWarMail = 0;
        // Despite its name, this message stops the main screen from reopening the panel for choosing a battle.
        Post(SysMessageTypes.SMT_CloseBattleInletPanel, 0, InletType.Plunder);
        UIMgr.instance.OpenPanel<WarReportListPanel>().ShowWailList(allWarMailDataList);
    }
}
