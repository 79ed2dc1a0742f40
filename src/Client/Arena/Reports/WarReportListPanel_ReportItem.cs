using MailMsg;
using Vantor.Sys.Mail;
using Vantor.UI.Mail;

namespace Vantor.UI.Arena;

/// <summary>A row with the report of a battle. Clicking it marks the report as read.</summary>
public sealed class WarReportListPanel_ReportItem : SkinPart
{
    private MAIL_INFO mailInfo = new();

    /// <summary>Raised when the player clicks an unread report; the argument is the id of its mail.</summary>
    public event Action<long>? OnItemClickEvent;

    public void InitItem(MAIL_INFO mail)
    {
        const int timeAgoText = 306604;
        mailInfo = mail;
        Controls.Get("Image_New").SetActive(!mail.MailStatus.ReadFlag);
        Controls.Get("GO_Win").SetActive(WarReports.IsWon(mail));
        Controls.Get("GO_Fail").SetActive(!WarReports.IsWon(mail));
        Controls.Get<Label>("Text_Time").Text = Text(timeAgoText, UITools.GetInstance().FormateTime2(SysMgr.Now - mail.SendTime, isRetainTopTwo: true)); // such as "1d2h", or "5m10s" for less than an hour
        Controls.Get<Label>("Text_Type").Text = mail.GetTitle();
        Controls.Get<Label>("Text_Loss").Text = WarReports.DescribeStolenResources(mail);
        Controls.Get<Label>("Text_Content").Text = WarReports.Describe(mail);
        Controls.Get("Button_RePlay").SetActive(BattleReplay.IsAvailable(mail));
    }

    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(OnButtonSelfClick);
        Controls.OnClick("Button_RePlay", OnButtonReplayClick);
    }

    /// <summary>Replays the battle and marks its report as read.</summary>
    private void OnButtonReplayClick()
    {
        OnButtonSelfClick();
        BattleReplay.Watch(mailInfo, Controls.Get<Image>("Button_RePlay"), isFromMail: false);
    }

    private void OnButtonSelfClick()
    {
        if (!mailInfo.MailStatus.ReadFlag)
        {
            OnItemClickEvent?.Invoke(mailInfo.Id);
        }
    }
}
