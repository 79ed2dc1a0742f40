using ItemMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <summary>Sends mails to players, whether they are online or not.</summary>
/// <param name="deliver">Adds a mail to a user's mailbox.</param>
internal sealed class Mails(Session session, Action<ulong, MAIL_INFO> deliver)
{
    /// <summary>Text with the sender's name: the harbour council.</summary>
    private const int _councilText = 682014;

    /// <summary>Creates a mail from the game. Doesn't send it.</summary>
    /// <param name="title">Number of the title among the game's texts. <paramref name="text"/> is the number of the content.</param>
    /// <param name="gifts">Items that the player can take from the mail. A negative id stands for a resource, such as -1 for gold.</param>
    /// <param name="values">Values for the placeholders of the text.</param>
    public static MAIL_INFO Write(int title, int text, IReadOnlyCollection<QuestReward>? gifts = null, params string[] values) => new()
    {
        Type = (int)MAIL_TYPE.MtSystem,
        Name = title,
        Desc = text,
        FromName = _councilText,
        DescArgs = { values.Select(value => new MAIL_DESC_ARGS { Value = value }) },
        ItemData = { Sum(gifts).Where(gift => gift.Id > 0).Select(gift => new ITEM_INFO { ItemId = (uint)gift.Id, Count = (uint)gift.Count }) },
        ResourceData = { Sum(gifts).Where(gift => gift.Id < 0).Select(gift => new RESOURCE_INFO { ResourceType = -gift.Id, Count = gift.Count }) },
    };

    /// <summary>Sends the player a mail from the game.</summary>
    public void Send(int title, int text, IReadOnlyCollection<QuestReward>? gifts = null, params string[] values) =>
        Send(session.Player.Role.UserId, Write(title, text, gifts, values));

    /// <summary>Sends any mail to any player. The caller needn't set the mail's id and status. A mail without a SendTime is sent now.</summary>
    public void Send(ulong user, MAIL_INFO mail) => deliver(user, mail);

    /// <summary>Adds up equal gifts, which would otherwise stand side by side in the mail.</summary>
    private static IEnumerable<(int Id, int Count)> Sum(IReadOnlyCollection<QuestReward>? gifts) =>
        (gifts ?? []).GroupBy(static gift => gift.ItemId, static gift => gift.Num).Select(static kind => (kind.Key, kind.Sum()));
}
