using ActivityMsg;
using GmInterface;

namespace Vantor.LocalServices;

/// <summary>
/// The content of <c>calendar.json</c>: the check-ins, the notice board, and the publisher's events. Times are seconds since the midnight before a
/// player's first login. Texts are given by their numbers.
/// </summary>
internal sealed class Calendar
{
    public static Calendar Shared { get; } = PlayerStore.ReadEmbedded<Calendar>("calendar.json");

    /// <summary>The check-in for new players: seven rewards, at most one a day. It stays open until the player has taken all.</summary>
    public ACTIVITY_INFO Week { get; set; } = new();

    /// <summary>The monthly check-in: a list of rewards, at most one a day. Starts again after the last reward.</summary>
    public ACTIVITY_INFO Month { get; set; } = new();

    /// <summary>The notice board.</summary>
    public NOTICE_PAGE Board { get; set; } = new();

    /// <summary>The publisher's events. They last a week, and then start again.</summary>
    public OPERATING_ACTIVITIES Events { get; set; } = new();

    /// <summary>Converts the prices or rewards of a message into the form that <see cref="Purse"/> takes.</summary>
    public static QuestReward[] ToRewards(IEnumerable<ITEM_INFO> items, IEnumerable<RESOURCE_INFO> resources) =>
    [
        .. items.Select(static item => new QuestReward { ItemId = (int)item.ItemId, Num = (int)item.Count }),
        .. resources.Select(static resource => Purse.Resource((ResourceType)resource.ResType, (int)resource.Count)),
    ];
}
