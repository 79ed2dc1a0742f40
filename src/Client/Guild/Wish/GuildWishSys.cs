using Google.Protobuf.Collections;
using GuildWishMsg;
using Vantor.Tools;

namespace Vantor.Sys.Guild;

/// <summary>The guild's board, where members wish for fragments and others like the wishes or give to them.</summary>
public sealed partial class GuildWishSys : Sys_Singleton<GuildWishSys>, ISubSys
{
    private SelfWishData? _SelfWishData;
    private RepeatedField<WISH_SLOTS>? _GuildWishList;
    private RepeatedField<GIFT_RECORDS>? _RecordsList;

    /// <summary>For each like that isn't answered yet: whether it is for all wishes.</summary>
    private readonly Queue<bool> isOneKeyLike = [];

    /// <summary>The server's day on which it has last told the player's counts.</summary>
    private long LoadDay;

    public GuildWishSys() => AskEachDay(() => LoadDay, LoadIfMember);

    /// <summary>Whether the player wants to be asked before each gift.</summary>
    public OnceADayShow OneDayShow { get; } = new("GiftConfirmPanel", "GiftConfirmPanel_NextTime");

    /// <summary>The item that a wish or a gift is about.</summary>
    public static int GetFragment(FRAGMENT_TYPE type, uint hero, uint building) => (int)(type == FRAGMENT_TYPE.FtHero ? hero : building);

    /// <summary>Null until the server has told it.</summary>
    public SelfWishData? GetSelfWishData() => _SelfWishData;

    /// <summary>All open wishes, the player's own as well.</summary>
    public RepeatedField<WISH_SLOTS>? GetGuildWishList() => _GuildWishList;

    /// <summary>The gifts that were last asked for.</summary>
    public RepeatedField<GIFT_RECORDS>? GetGiftRecordsList() => _RecordsList;

    public void RequestLoadGuildWish() => Send(new MSG_REQUEST_GWISH_LOAD());

    public void RequestLoadGuildWishList() => Send(new MSG_REQUEST_GWISH_LIST_LOAD());

    /// <param name="Id">The hero or the building.</param>
    public void PublishGuildWish(uint Id, FRAGMENT_TYPE Type) => SendOnce<MSG_RESP_GWISH_PUBLISH>(new MSG_REQUEST_GWISH_PUBLISH { Id = Id, Type = Type });

    /// <param name="WishItemId">0 for all.</param>
    /// <returns>False while the server hasn't answered the same request yet, as for a gift.</returns>
    public bool LikeGuildWish(uint WishItemId)
    {
        var isSent = SendOnce<MSG_RESP_GWISH_LIKE>(new MSG_REQUEST_GWISH_LIKE { Id = WishItemId });
        if (isSent)
        {
            isOneKeyLike.Enqueue(WishItemId == 0);
        }
        return isSent;
    }

    public bool GiftGuildWish(uint WishItemId) => SendOnce<MSG_RESP_GWISH_GIFT>(new MSG_REQUEST_GWISH_GIFT { Id = WishItemId });

    public void RequestGuildWishGiftRecords(GIFT_RECORDS_TYPE RecordsType) => Send(new MSG_REQUEST_GWISH_GIFT_RECORDS { Type = RecordsType });

    public void Clear()
    {
        _SelfWishData = null;
        _GuildWishList = null;
        _RecordsList = null;
        isOneKeyLike.Clear();
    }

    private void LoadIfMember()
    {
        if (GuildSys.GetInstance().hasGuild)
        {
            RequestLoadGuildWish();
        }
    }
}
