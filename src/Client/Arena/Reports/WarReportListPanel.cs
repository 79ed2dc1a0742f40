using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Arena;

/// <summary>The reports of all battles that the mailbox still has.</summary>
public sealed class WarReportListPanel : UIBase_Input
{
    private List<MAIL_INFO> allWarMailDataList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.WarReport.Prefab.WarReportListPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (row, index) => row.GetOrAddComponent<WarReportListPanel_ReportItem>().InitItem(allWarMailDataList[index]);
        this.Hear(SysMessageTypes.SMT_Mail_List, Show);
        Show();
        MailSys.GetInstance().RequestMail();
    }

    private void Show()
    {
        var template = ABResourcesFolder.GetInstance().UI.Arena.WarReport.Prefab.WarReportListPanel_ReportItem_prefab.LoadTemplate();
        allWarMailDataList = WarReports.GetAll();
        Controls.Get<InfiniteScrollView2>("Content").Init(allWarMailDataList.Count, template);
        Controls.Get("GO_NoList").SetActive(allWarMailDataList.Count == 0);
    }
}
