using ItemMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <summary>Writes to players, who needn't be online.</summary>
internal sealed class Mails(Session session, Action<ulong, MAIL_INFO> deliver)
{
    private const int _council = 682014;

    /// <summary>A mail in the name of the game.</summary>
    /// <param name="title">The number of a text, like the next one.</param>
    /// <param name="gifts">The player takes them out of the mail; resources go by their type, negated.</param>
    /// <param name="values">Fill the text's placeholders.</param>
    public static MAIL_INFO Write(int title, int text, IReadOnlyCollection<QuestReward>? gifts = null, params string[] values) => new()
    {
        Type = (int)MAIL_TYPE.MtSystem,
        Name = title,
        Desc = text,
        FromName = _council,
        DescArgs = { values.Select(value => new MAIL_DESC_ARGS { Value = value }) },
        ItemData = { (gifts ?? []).Where(gift => gift.ItemId > 0).Select(gift => new ITEM_INFO { ItemId = (uint)gift.ItemId, Count = (uint)gift.Num }) },
        ResourceData = { (gifts ?? []).Where(gift => gift.ItemId < 0).Select(gift => new RESOURCE_INFO { ResourceType = -gift.ItemId, Count = gift.Num }) },
    };

    /// <summary>Writes to the player himself, in the name of the game.</summary>
    public void Send(int title, int text, IReadOnlyCollection<QuestReward>? gifts = null, params string[] values) =>
        Send(session.Player.Role.UserId, Write(title, text, gifts, values));

    /// <summary>Any mail to anyone. Its number, time and state are filled in.</summary>
    public void Send(ulong user, MAIL_INFO mail) => deliver(user, mail);
}
