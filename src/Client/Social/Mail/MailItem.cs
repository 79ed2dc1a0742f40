using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Mail;

/// <summary>A row in the list of mails, with the sender, the subject, and an icon for gifts.</summary>
public sealed class MailItem : SkinPart, ISelectableItem
{
    private MAIL_INFO _MailInfo = new();
    private int index;

    /// <summary>Raised when the player clicks the row; the argument is its index.</summary>
    public event Action<int>? MailItemClickEvent;

    /// <summary>Returns how long ago a mail was sent, such as "1d2h ago".</summary>
    public static string GetAge(MAIL_INFO mail)
    {
        var age = Math.Max(1, SysMgr.Now - mail.SendTime);
        return Text(SharedTexts.Ago, UITools.GetInstance().FormateTime2(age, isRetainTopTwo: true));
    }

    public void InitMailItem(int aIndex, MAIL_INFO mail)
    {
        index = aIndex;
        _MailInfo = mail;
        Controls.Get<Label>("Text_Send").Text = (MAIL_TYPE)mail.Type == MAIL_TYPE.MtSystem ? Text(SharedTexts.SystemAsSender) : Text(SharedTexts.From) + Label.Escape(mail.FromUserName);
        Controls.Get<Label>("Text_Time").Text = GetAge(mail);
        Controls.Get<Label>("Text_Content").Text = mail.GetTitle();
        Controls.Get("GO_Exp").SetActive(mail.HasGifts());
    }

    public void SetSelected(bool selected)
    {
        Controls.Get("GO_Select").SetActive(selected);
        Controls.Get("GO_UnRead").SetActive(!selected && !_MailInfo.MailStatus.ReadFlag);
        Controls.Get("GO_Read").SetActive(selected || _MailInfo.MailStatus.ReadFlag);
    }

    public int GetItemId() => index;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => MailItemClickEvent?.Invoke(index));
}
