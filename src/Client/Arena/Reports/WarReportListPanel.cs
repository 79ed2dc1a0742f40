using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Arena;

/// <summary>The panel with all battle reports in the player's mailbox.</summary>
public sealed class WarReportListPanel : UIBase_Input
{
    private List<MAIL_INFO> allWarMailDataList = [];

    /// <summary>Opens the panel with the reports that are already loaded, and requests the mailbox to update them.</summary>
    public static void Open()
    {
        UIMgr.instance.OpenPanel<WarReportListPanel>().ShowWailList(WarReports.SortWarMail(MailSys.GetInstance().GetMailList()?.MailData));
        MailSys.GetInstance().RequestMail();
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.WarReport.Prefab.WarReportListPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += ReportListContentOnItemShow;
        this.Hear(SysMessageTypes.SMT_Mail_List, () => ShowWailList(WarReports.SortWarMail(MailSys.GetInstance().GetMailList()?.MailData)));
        this.HearResult(SysMessageTypes.SMT_Mail_Action, static result =>
        {
            if (result == 0)
            {
                MailSys.GetInstance().RequestMail(); // updates which reports are marked as read
            }
        });
    }

    /// <summary>Shows a list of battle reports.</summary>
    /// <param name="reports">The reports, in the order in which they are shown.</param>
    public void ShowWailList(List<MAIL_INFO> reports)
    {
        allWarMailDataList = [.. reports];
        Controls.Get("GO_NoList").SetActive(reports.Count == 0);
        Controls.Get<InfiniteScrollView2>("Content").Init(reports.Count, ABResourcesFolder.GetInstance().UI.Arena.WarReport.Prefab.WarReportListPanel_ReportItem_prefab.LoadTemplate());
    }

    private void ReportListContentOnItemShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<WarReportListPanel_ReportItem>(static added => added.OnItemClickEvent +=
            static mailId => MailSys.GetInstance().MailOperation(mailId, MAIL_ACTION.MaRead, MAIL_TYPE.MtNone)); // the type is only needed to read all mails at once
        item.InitItem(allWarMailDataList[index]);
    }
}
