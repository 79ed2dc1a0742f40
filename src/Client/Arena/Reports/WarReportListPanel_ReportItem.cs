using MailMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.Sys.Mail;
using Vantor.Tools;
using Vantor.UI.Mail;

namespace Vantor.UI.Arena;

/// <summary>The report of a battle. A touch marks it as read.</summary>
public sealed class WarReportListPanel_ReportItem : SkinPart
{
    private MAIL_INFO mailInfo = new();

    public void InitItem(MAIL_INFO mail)
    {
        mailInfo = mail;
        Controls.Get("Image_New").SetActive(!mail.MailStatus.ReadFlag);
        Controls.Get("GO_Win").SetActive(WarReports.IsWon(mail));
        Controls.Get("GO_Fail").SetActive(!WarReports.IsWon(mail));
        Controls.Get<Label>("Text_Time").Text = MailItem.GetAge(mail);
        Controls.Get<Label>("Text_Content").Text = WarReports.Describe(mail);
        Controls.Get("Button_RePlay").SetActive(mail.Battle?.Result?.BattleId > 0);
    }

    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(Read);
        Controls.OnClick("Button_RePlay", Replay);
    }

    private void Read()
    {
        MailSys.GetInstance().Read(mailInfo);
        Controls.Get("Image_New").SetActive(false);
    }

    /// <summary>Who follows a captain can't leave him for a battle of the past.</summary>
    private void Replay()
    {
        const int isGone = 697030;
        Read();
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.GetInstance().GetUserId()))
        {
            Controls.Get<Image>("Button_RePlay").SetGrey(true);
            return;
        }
        var result = mailInfo.Battle.Result;
        BattleScheduler.singleton.ShowBattleRecord(result.TimeStamp, result.BattleId, static isFound =>
        {
            if (isFound)
            {
                UIMgr.instance.CloseAll();
            }
            else
            {
                Toast(isGone);
            }
        }).Forget();
    }
}
