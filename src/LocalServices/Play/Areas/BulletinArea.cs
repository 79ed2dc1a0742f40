using GmInterface;
using NoticeMsg;

namespace Vantor.LocalServices;

/// <summary>The notice board, in the player's language. Some notices have a gift.</summary>
internal sealed class BulletinArea : Area
{
    /// <summary>Value of a notice's Button if the player can claim a gift.</summary>
    private const uint _claimButton = 1;

    public BulletinArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_NOTICE_LOAD>(_ => Send(Player.Notices)); // only says which gifts the player has claimed
        On<MSG_REQUEST_NOTICE_CONFIG_LOAD>(request => Send(new MSG_RESP_NOTICE_CONFIG_LOAD { Type = request.Type, Page = CreateBoard(request.Type) }));
        On<MSG_REQUEST_NOTICE_GOT_REWARDS>(request => Send(new MSG_RESP_NOTICE_GOT_REWARDS { RetCode = (int)Claim(request.Id), Type = request.Type, Id = request.Id }));
    }

    /// <summary>
    /// Creates the player's notice board from <see cref="Calendar.Board"/>, with texts instead of their numbers. The calendar's times are seconds
    /// since the player's first day began; the result has times in UTC.
    /// </summary>
    private NOTICE_PAGE CreateBoard(LANGUAGE_TYPE language)
    {
        var page = Calendar.Shared.Board.Clone();
        var firstDayBegin = (ulong)(ServerClock.DayOf(Player.Registered) * ServerClock.SecondsADay) - (ServerClock.TimeZone * ServerClock.SecondsAnHour);
        foreach (var notice in page.Content.Values)
        {
            notice.StartTime += firstDayBegin;
            notice.EndTime += firstDayBegin;
            notice.Title = TextOf(notice.Title);
            notice.Content = TextOf(notice.Content);
            notice.CustomName = TextOf(notice.CustomName);
        }
        return page;

        string TextOf(string number) => Tables.GetText((int)language, int.Parse(number));
    }

    private NoticeRetCode Claim(uint id)
    {
        var utcNow = (ulong)(Clock.Seconds - (ServerClock.TimeZone * ServerClock.SecondsAnHour));
        if (!CreateBoard(LANGUAGE_TYPE.LtEn).Content.TryGetValue(id, out var notice) || notice.Button != _claimButton || utcNow < notice.StartTime || utcNow >= notice.EndTime)
        {
            return NoticeRetCode.Msg_Error_Notice_Id_Not_Exist;
        }
        if (!Player.Notices.GotRewards.TryAdd(id, utcNow))
        {
            return NoticeRetCode.Msg_Error_Notice_Already_Got;
        }
        Purse.Gain(Calendar.ToRewards(notice.Item, notice.Res));
        return NoticeRetCode.Msg_Error_Notice_None;
    }
}
