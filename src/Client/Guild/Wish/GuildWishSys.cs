using Google.Protobuf.Collections;
using GuildWishMsg;
using Vantor.Tools;

namespace Vantor.Sys.Guild;

/// <summary>The guild's wish board, on which members wish for fragments, like each other's wishes, and give fragments for them.</summary>
public sealed partial class GuildWishSys : Sys_Singleton<GuildWishSys>, ISubSys
{
    private SelfWishData? _SelfWishData;
    private RepeatedField<WISH_SLOTS>? _GuildWishList;
    private RepeatedField<GIFT_RECORDS>? _RecordsList;

    /// <summary>The likes that the server hasn't answered yet, the oldest first. True stands for a like for all wishes.</summary>
    private readonly Queue<bool> isOneKeyLike = [];

    /// <summary>The day (<see cref="SysMgr.Today"/>) on which the server last answered <see cref="RequestLoadGuildWish"/>, even with a refusal.</summary>
    private long LoadDay;

    public GuildWishSys() => AskEachDay(() => LoadDay, LoadIfMember);

    /// <summary>Whether the player has made a wish that isn't on the board yet, because the server hasn't answered.</summary>
    public bool HasUnansweredWish { get; private set; }

    /// <summary>Decides whether the player is asked before each gift, or only once a day.</summary>
    public OnceADayShow OneDayShow { get; } = new("GiftConfirmPanel", "GiftConfirmPanel_NextTime");

    /// <summary>Returns the item id of the fragments or cards in a wish or a gift.</summary>
    /// <param name="hero">The wish's HeroId, which is the item id of a hero's fragments.</param>
    /// <param name="building">The wish's BuildingId, which is the item id of a building's cards.</param>
    public static int GetFragment(FRAGMENT_TYPE type, uint hero, uint building) => (int)(type == FRAGMENT_TYPE.FtHero ? hero : building);

    /// <summary>Returns the player's own wishes, likes and gifts; null until the server has sent them.</summary>
    public SelfWishData? GetSelfWishData() => _SelfWishData;

    /// <summary>Returns all open wishes, including the player's own; null until they are loaded.</summary>
    public RepeatedField<WISH_SLOTS>? GetGuildWishList() => _GuildWishList;

    /// <summary>Returns the last loaded list of gifts: those that the player received, or those that the player gave.</summary>
    public RepeatedField<GIFT_RECORDS>? GetGiftRecordsList() => _RecordsList;

    /// <summary>Requests how many wishes the player can still make today, and whether there are wishes to like.</summary>
    public void RequestLoadGuildWish() => Send(new MSG_REQUEST_GWISH_LOAD());

    /// <summary>Requests the open wishes of all members.</summary>
    public void RequestLoadGuildWishList() => Send(new MSG_REQUEST_GWISH_LIST_LOAD());

    /// <summary>Wishes for fragments of a hero or cards of a building.</summary>
    /// <param name="Id">Id of the hero or the kind of building, not the item id of the fragments or cards.</param>
    public void PublishGuildWish(uint Id, FRAGMENT_TYPE Type) =>
        HasUnansweredWish |= SendOnce<MSG_RESP_GWISH_PUBLISH>(new MSG_REQUEST_GWISH_PUBLISH { Id = Id, Type = Type });

    /// <summary>Likes a wish. Returns false, without sending anything, if the same like is still unanswered.</summary>
    /// <param name="WishItemId">Id of the wish; 0 for all wishes.</param>
    public bool LikeGuildWish(uint WishItemId)
    {
        var isSent = SendOnce<MSG_RESP_GWISH_LIKE>(new MSG_REQUEST_GWISH_LIKE { Id = WishItemId });
        if (isSent)
        {
            isOneKeyLike.Enqueue(WishItemId == 0);
        }
        return isSent;
    }

    /// <summary>Gives fragments to another member for a wish. Returns false, without sending anything, if the same gift is still unanswered.</summary>
    public bool GiftGuildWish(uint WishItemId) => SendOnce<MSG_RESP_GWISH_GIFT>(new MSG_REQUEST_GWISH_GIFT { Id = WishItemId });

    public void RequestGuildWishGiftRecords(GIFT_RECORDS_TYPE RecordsType) => Send(new MSG_REQUEST_GWISH_GIFT_RECORDS { Type = RecordsType });

    public void Clear()
    {
        _SelfWishData = null;
        _GuildWishList = null;
        _RecordsList = null;
        isOneKeyLike.Clear();
        HasUnansweredWish = false;
    }

    private void LoadIfMember()
    {
        if (GuildSys.GetInstance().hasGuild)
        {
            RequestLoadGuildWish();
        }
    }
}
