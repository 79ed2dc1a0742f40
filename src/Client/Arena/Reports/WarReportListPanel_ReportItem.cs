using MailMsg;
using Vantor.Sys.Mail;
using Vantor.UI.Mail;

namespace Vantor.UI.Arena;

/// <summary>The report of a battle. A touch marks it as read.</summary>
public sealed class WarReportListPanel_ReportItem : Component
{
    private ControlIndex _controls = null!;
    private MAIL_INFO mailInfo = new();

    public void InitItem(MAIL_INFO mail)
    {
        mailInfo = mail;
        _controls.Get("Image_New").SetActive(!mail.MailStatus.ReadFlag);
        _controls.Get("GO_Win").SetActive(WarReports.IsWon(mail));
        _controls.Get("GO_Fail").SetActive(!WarReports.IsWon(mail));
        _controls.Get<Label>("Text_Time").Text = MailItem.GetAge(mail);
        _controls.Get<Label>("Text_Content").Text = WarReports.Describe(mail);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        GetComponent<Button>()!.Clicked.Add(() =>
        {
            MailSys.GetInstance().Read(mailInfo);
            _controls.Get("Image_New").SetActive(false);
        });
    }
}
