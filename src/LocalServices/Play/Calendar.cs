using ActivityMsg;
using GmInterface;

namespace Vantor.LocalServices;

/// <summary>What goes on in this small world. Its times are seconds since the midnight before a player's first login.</summary>
internal sealed class Calendar
{
    public static Calendar Shared { get; } = PlayerStore.Read<Calendar>("calendar.json");

    /// <summary>A reward for each of the first seven days.</summary>
    public ACTIVITY_INFO Week { get; set; } = new();

    /// <summary>A reward a day, and then again from the first.</summary>
    public ACTIVITY_INFO Month { get; set; } = new();

    /// <summary>The same notices in each language.</summary>
    public List<NOTICE_PAGE> Board { get; set; } = [];

    public static T In<T>(List<T> pages, LANGUAGE_TYPE language, Func<T, LANGUAGE_TYPE> languageOf) =>
        pages.Find(page => languageOf(page) == language) ?? pages[0];
}
