using MailMsg;
using Vantor.UI.Battle;

namespace Vantor.UI.Arena;

/// <summary>Finds and describes the battle reports in the player's mailbox.</summary>
internal static class WarReports
{
    /// <summary>Returns the battle reports: unread ones first, each group from new to old.</summary>
    /// <param name="mails">All mails; null if the mailbox hasn't been loaded.</param>
    public static List<MAIL_INFO> SortWarMail(IEnumerable<MAIL_INFO>? mails) =>
    [
        .. (mails ?? []).Where(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtBattlefield)
            .OrderBy(static mail => mail.MailStatus.ReadFlag).ThenByDescending(static mail => mail.SendTime)
            .Distinct(), // a new mail can be in the mailbox twice, because the server sends it separately and with the whole list
    ];

    public static bool IsWon(MAIL_INFO mail) => mail.Battle?.Result?.Winner == PlayerSys.OwnId;

    /// <summary>Whether another player has raided the player's island and taken something.</summary>
    public static bool WasRobbed(MAIL_INFO mail) =>
        mail.Battle is { Attacker: var attacker, Defender.ResourceData: { } loss } && attacker?.UserId != PlayerSys.OwnId && loss.Any(static resource => resource.Count > 0);

    /// <summary>Returns a text that says what was taken from the player; empty if nothing was.</summary>
    public static string DescribeStolenResources(MAIL_INFO mail)
    {
        const int lostResourcesText = 697039;
        return WasRobbed(mail) ? Text(lostResourcesText, AmountOf(ResourceType.RT_Gold), AmountOf(ResourceType.RT_Crystal)) : "";

        string AmountOf(ResourceType type) =>
            UITools.GetInstance().ShowNumber((ulong)(mail.Battle.Defender.ResourceData.FirstOrDefault(resource => resource.ResourceType == (int)type)?.Count ?? 0));
    }

    /// <summary>Returns a line with the opponent and the points won or lost.</summary>
    public static string Describe(MAIL_INFO mail)
    {
        const int wonText = 306605;
        const int lostText = 306606;
        var hasAttacked = mail.Battle?.Attacker?.UserId == PlayerSys.OwnId;
        var own = hasAttacked ? mail.Battle?.Attacker : mail.Battle?.Defender;
        var opponent = hasAttacked ? mail.Battle?.Defender : mail.Battle?.Attacker;
        return Text(IsWon(mail) ? wonText : lostText, Opponents.GetName(opponent?.Name ?? "", opponent?.UserId ?? 0), Math.Abs(own?.EarnPoint ?? 0).ToString());
    }
}
