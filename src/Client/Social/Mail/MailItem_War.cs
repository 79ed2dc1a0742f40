using ItemMsg;
using MailMsg;
using Vantor.Sys.Mail;
using Vantor.UI.Arena;
using Vantor.UI.Battle;

namespace Vantor.UI.Mail;

/// <summary>A battle report in the mailbox: the opponent, the result, and the resources won or lost.</summary>
public sealed class MailItem_War : SkinPart
{
    private MAIL_INFO _mail = new();

    /// <summary>Raised when the player clicks the report before the server has marked it as read.</summary>
    public event Action? WarMailReadEvent;

    /// <summary>Shows a report, and asks the server to mark it as read.</summary>
    public void InitWarMailItem(MAIL_INFO mail)
    {
        const int lostResourcesText = 697040;
        _mail = mail;
        Controls.Get("Button_RePlay").SetActive(BattleReplay.IsAvailable(mail));
        MarkAsRead(MAIL_TYPE.MtBattlefield);
        var player = PlayerSys.OwnId;
        var battle = mail.Battle ?? new();
        var hasAttacked = battle.Attacker?.UserId == player;
        var opponent = (hasAttacked ? battle.Defender : battle.Attacker) ?? new();
        var loot = (hasAttacked ? battle.Attacker : battle.Defender)?.ResourceData;
        var hasWon = battle.Result?.Winner == player;
        Controls.Get("GO_Win").SetActive(hasWon);
        Controls.Get("GO_Lost").SetActive(!hasWon);
        Controls.Get("GO_Win").SetCaption(mail.GetTitle());
        Controls.Get("GO_Lost").SetCaption(mail.GetTitle());
        Controls.Get<Label>("Text_Type").Text = mail.GetTitle();
        Controls.Get<Label>("Text_Time").Text = MailItem.GetAge(mail);
        Controls.Get<Label>("Text_Name").Text = Opponents.GetName(opponent.Name, opponent.UserId);
        Controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber((uint)Math.Min(opponent.FightingPower, uint.MaxValue));
        Controls.Get<Label>("Text_Loss").Text = WarReports.WasRobbed(mail) ? Text(lostResourcesText) : "";
        var first = loot?.ElementAtOrDefault(0);
        ShowLoot("R1", first, ResourceType.RT_Gold);
        var isCrystalFirst = first?.ResourceType == (int)ResourceType.RT_Crystal;
        ShowLoot("R3", loot?.ElementAtOrDefault(1), isCrystalFirst ? ResourceType.RT_Gold : ResourceType.RT_Crystal);
    }

    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(() =>
        {
            if (MarkAsRead(MAIL_TYPE.MtNone))
            {
                WarMailReadEvent?.Invoke();
            }
        });
        Controls.OnClick("Button_RePlay", () => BattleReplay.Watch(_mail, Controls.Get<Image>("Button_RePlay"), isFromMail: true));
        Controls.OnClick("Button_Share", static () => Toast(SharedTexts.ComingSoon));
    }

    /// <summary>Asks the server to mark the report as read. Returns false if it already is.</summary>
    /// <param name="type">Sent with the request, although only requests for several mails need a type.</param>
    private bool MarkAsRead(MAIL_TYPE type)
    {
        if (_mail.MailStatus.ReadFlag)
        {
            return false;
        }
        MailSys.GetInstance().MailOperation(_mail.Id, MAIL_ACTION.MaRead, type);
        return true;
    }

    /// <param name="suffix">End of the names of the two elements that show the resource: a picture and a text.</param>
    /// <param name="defaultType">The resource to show with 0 if there is no loot.</param>
    private void ShowLoot(string suffix, RESOURCE_INFO? loot, ResourceType defaultType)
    {
        var type = loot == null ? defaultType : (ResourceType)loot.ResourceType;
        Controls.Get<Image>($"Image_{suffix}").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small(type);
        Controls.Get<Label>($"Text_{suffix}").Text = $"{loot?.Count ?? 0}";
    }
}
