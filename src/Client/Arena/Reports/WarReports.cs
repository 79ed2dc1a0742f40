using MailMsg;
using Vantor.UI.Battle;

namespace Vantor.UI.Arena;

/// <summary>The reports of battles that lie in the mailbox.</summary>
internal static class WarReports
{
    /// <summary>What the player hasn't read comes first, then the newest.</summary>
    /// <param name="mails">Null while the mailbox isn't there.</param>
    public static List<MAIL_INFO> SortWarMail(IEnumerable<MAIL_INFO>? mails) =>
    [
        .. (mails ?? []).Where(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtBattlefield)
            .OrderBy(static mail => mail.MailStatus.ReadFlag).ThenByDescending(static mail => mail.SendTime).Distinct(),
    ];

    public static bool IsWon(MAIL_INFO mail) => mail.Battle?.Result?.Winner == PlayerSys.OwnId;

    /// <summary>Somebody has raided the player's island, and taken something.</summary>
    public static bool WasRobbed(MAIL_INFO mail) =>
        mail.Battle is { Attacker: var attacker, Defender.ResourceData: { } loss } && attacker?.UserId != PlayerSys.OwnId && loss.Any(static part => part.Count > 0);

    /// <summary>What was taken; empty for most battles.</summary>
    public static string DescribeLoss(MAIL_INFO mail)
    {
        const int lost = 697039;
        return WasRobbed(mail) ? Text(lost, AmountOf(ResourceType.RT_Gold), AmountOf(ResourceType.RT_Crystal)) : "";

        string AmountOf(ResourceType type) => UITools.GetInstance().ShowNumber((ulong)(mail.Battle.Defender.ResourceData.FirstOrDefault(part => part.ResourceType == (int)type)?.Count ?? 0));
    }

    /// <summary>Against whom, and the points.</summary>
    public static string Describe(MAIL_INFO mail)
    {
        const int won = 306605;
        const int lost = 306606;
        var hasAttacked = mail.Battle?.Attacker?.UserId == PlayerSys.OwnId;
        var own = hasAttacked ? mail.Battle?.Attacker : mail.Battle?.Defender;
        var other = hasAttacked ? mail.Battle?.Defender : mail.Battle?.Attacker;
        return Text(IsWon(mail) ? won : lost, Opponents.GetName(other?.Name ?? "", other?.UserId ?? 0), Math.Abs(own?.EarnPoint ?? 0).ToString());
    }
}
