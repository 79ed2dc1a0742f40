using ActivityMsg;
using GmInterface;

namespace Vantor.LocalServices;

/// <summary>
/// What goes on in this small world. Its times are seconds since the midnight before a player's first login, and its words are
/// numbers of texts.
/// </summary>
internal sealed class Calendar
{
    public static Calendar Shared { get; } = PlayerStore.Read<Calendar>("calendar.json");

    /// <summary>A reward for each of the first seven days.</summary>
    public ACTIVITY_INFO Week { get; set; } = new();

    /// <summary>A reward a day, and then again from the first.</summary>
    public ACTIVITY_INFO Month { get; set; } = new();

    public NOTICE_PAGE Board { get; set; } = new();

    /// <summary>The operators' events. They last a week, and begin again.</summary>
    public OPERATING_ACTIVITIES Events { get; set; } = new();

    /// <summary>Prices and rewards as the purse takes them.</summary>
    public static QuestReward[] Parts(IEnumerable<ITEM_INFO> items, IEnumerable<RESOURCE_INFO> resources) =>
    [
        .. items.Select(static item => new QuestReward { ItemId = (int)item.ItemId, Num = (int)item.Count }),
        .. resources.Select(static resource => new QuestReward { ItemId = -(int)resource.ResType, Num = (int)resource.Count }),
    ];
}
