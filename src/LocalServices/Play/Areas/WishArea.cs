/*
 * Registers handlers for the client's wish board requests and checks what the player may do before
 * the board is changed. The wishes and gift records are kept in the guild, the daily counts in
 * Player.Wishes, and items and rewards move through the purse. A handler looks up the guild anew,
 * runs its checks, and answers with a return code. Loading the board or its list also removes old
 * wishes and lets simulated players publish new ones, so these reads change the guild.
 */
using GuildWishMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The guild's wish board. Players wish for fragments of heroes or cards of buildings. Other members can like a wish, or give some of their own.
/// </summary>
internal sealed partial class WishArea : Area
{
    private const GuildQuestRetCode _done = GuildQuestRetCode.Msg_Error_GuildQuest_None;
    private const GuildQuestRetCode _noGuild = GuildQuestRetCode.Msg_Error_GuildQuest_NotJoinGuild;

    private readonly GameServer _server;
    private readonly WishBoard _board;

    public WishArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        _board = new WishBoard(server);
        On<MSG_REQUEST_GWISH_LOAD>(_ =>
        {
            Send(OwnGuild is { } guild ? GetWishCountsAndHint(guild) : new MSG_RESP_GWISH_LOAD { RetCode = (int)_noGuild });
            TellStatus();
        });
        On<MSG_REQUEST_GWISH_LIST_LOAD>(_ =>
        {
            // This status is from before the update below. The wishes which that update adds are
            // from simulated players, so none of them is the player's own.
            TellStatus();
            Send(OwnGuild is { } guild
                ? new MSG_RESP_GWISH_LIST_LOAD { Slots = { UpdateWishes(guild) } }
                : new MSG_RESP_GWISH_LIST_LOAD { RetCode = (int)_noGuild });
        });
        On<MSG_REQUEST_GWISH_PUBLISH>(request =>
        {
            // Publishing comes before the reply is built, so that UsedNum already counts the new
            // wish.
            var code = Publish(request.Type, (int)request.Id);
            Send(new MSG_RESP_GWISH_PUBLISH { RetCode = (int)code, Type = request.Type, Id = request.Id, UsedNum = WishesOfToday().UsedNum });
            TellStatus();
        });
        On<MSG_REQUEST_GWISH_LIKE>(request => Send(new MSG_RESP_GWISH_LIKE { RetCode = (int)Like(request.Id), Id = request.Id }));
        On<MSG_REQUEST_GWISH_GIFT>(request => Send(new MSG_RESP_GWISH_GIFT { RetCode = (int)Give(request.Id), Id = request.Id }));
        // For GrtDonate, the records are those with the player as the giver; for other types,
        // those with the player as the publisher. Without a guild, the list is empty and no error
        // code is set.
        On<MSG_REQUEST_GWISH_GIFT_RECORDS>(request => Send(new MSG_RESP_GWISH_GIFT_RECORDS
        {
            Type = request.Type,
            Records = { (OwnGuild?.Gifts ?? []).Where(gift => (request.Type == GIFT_RECORDS_TYPE.GrtDonate ? gift.ProviderId : gift.PublishId) == OwnId) },
        }));
    }

    private Guild? OwnGuild => _server.Guilds.Of(OwnId);

    /// <summary>Returns how often the player has wished today, and how often they can wish each day.</summary>
    private MSG_RESP_GWISH_LOAD WishesOfToday()
    {
        // The counts are renewed on the first access after the reset time, not by a timer, so read
        // them through this method. UsedNum starts at 0 again. The limit is the largest DailyNum
        // of all rules and covers heroes and buildings together: rules with 1, 2 and 3 allow 3
        // wishes in total. Max throws if the table has no rules.
        if (Clock.IsOver((long)Player.Wishes.ResetAt))
        {
            Player.Wishes = new MSG_RESP_GWISH_LOAD
            {
                TotalNum = Tables.Get<GuildWishInfoList>()._GuildWishInfoList.Values.SelectMany(static type => type._WishQualityInfoList.Values).Max(static rule => rule.DailyNum),
                ResetAt = (ulong)Clock.Tomorrow,
            };
        }
        // This is the stored object, not a copy, so callers that change it change the player's
        // state.
        return Player.Wishes;
    }

    /// <summary>Returns the numbers of <see cref="WishesOfToday"/>, and whether the guild has wishes that the player can like.</summary>
    private MSG_RESP_GWISH_LOAD GetWishCountsAndHint(Guild guild)
    {
        var today = WishesOfToday();
        today.HintFlags = UpdateWishes(guild).Any(CanLike) ? 1u : 0; // 1 shows a red dot
        return today;
    }

    /// <summary>Returns the open wishes, after adding new ones of the simulated players.</summary>
    private IEnumerable<WISH_SLOTS> UpdateWishes(Guild guild)
    {
        // Old wishes must go first, because a simulated player publishes nothing while the board
        // still has a wish of theirs.
        _board.RemoveOldWishes(guild);
        foreach (var simulatedPlayer in SimulatedPlayersIn(guild))
        {
            PublishWish(guild, simulatedPlayer);
        }
        return WishBoard.OpenWishes(guild);
    }

    /// <summary>Tells the client which open wishes are from the player, and which the player has liked or given to.</summary>
    private void TellStatus()
    {
        if (OwnGuild is { } guild)
        {
            var notice = new MSG_NOTICE_WISH_STATUS();
            foreach (var wish in WishBoard.OpenWishes(guild))
            {
                Add(notice.PublishId, wish, wish.Role.UserId == OwnId);
                Add(notice.LikeId, wish, WishBoard.HasHelped(wish, OwnId, WishBoard.Help.Like));
                Add(notice.GiftId, wish, WishBoard.HasHelped(wish, OwnId, WishBoard.Help.Gift));
            }
            Send(notice);
        }

        static void Add(IDictionary<uint, ulong> ids, WISH_SLOTS wish, bool isIncluded)
        {
            if (isIncluded)
            {
                // Assigning through the indexer overwrites an existing id, where Add would throw.
                ids[wish.Id] = wish.PublishTime;
            }
        }
    }

    /// <param name="id">Id of the hero or the kind of building whose fragments or cards the player wishes for.</param>
    private GuildQuestRetCode Publish(FRAGMENT_TYPE type, int id)
    {
        if (OwnGuild is not { } guild)
        {
            return _noGuild;
        }
        // With a limit of 3, a player who has used 2 passes and is then counted as 3; the next
        // request is refused. Refused requests don't count.
        if (WishesOfToday().UsedNum >= WishesOfToday().TotalNum)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_NotAvailableTimes;
        }
        if (type == FRAGMENT_TYPE.FtHero ? !Roster.Has(id) : !Player.UnlockedBuildings.Data.ContainsKey(id))
        {
            return type == FRAGMENT_TYPE.FtHero ? GuildQuestRetCode.Msg_Error_GuildQuest_NotGotHero : GuildQuestRetCode.Msg_Error_GuildQuest_NotGotBuilding;
        }
        if (_board.FindWishRule(type, id) is not { } rule)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_InvalidQuality;
        }
        _board.Publish(guild, Player, type, id, rule);
        WishesOfToday().UsedNum++;
        return _done;
    }

    private bool CanLike(WISH_SLOTS wish) => wish.Role.UserId != OwnId && !WishBoard.HasHelped(wish, OwnId, WishBoard.Help.Like);

    /// <param name="id">Id of the wish; 0 for all open wishes.</param>
    private GuildQuestRetCode Like(uint id)
    {
        if (OwnGuild is not { } guild)
        {
            return _noGuild;
        }
        // The list is completed before the loop, so likes added there can't affect which wishes
        // are chosen.
        var wishes = WishBoard.OpenWishes(guild).Where(wish => (id == 0 || wish.Id == id) && CanLike(wish)).ToList();
        foreach (var wish in wishes)
        {
            _board.Like(guild, wish, Player);
            Purse.Gain(_board.GetRewardRule(wish).HelpAwardList);
        }
        // This code also answers an unknown id, the player's own wish, and a board with nothing
        // left to like.
        return wishes.Count > 0 ? _done : GuildQuestRetCode.Msg_Error_GuildQuest_AlreadyLike;
    }

    private GuildQuestRetCode Give(uint id)
    {
        if (OwnGuild is not { } guild || WishBoard.OpenWishes(guild).FirstOrDefault(wish => wish.Id == id) is not { } wish)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_DelSlotId;
        }
        if (wish.Role.UserId == OwnId)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_Owner;
        }
        if (WishBoard.HasHelped(wish, OwnId, WishBoard.Help.Gift))
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_AlreadyGift;
        }
        // The client doesn't choose the amount. It is the smaller of the player's stock and the
        // wish's limit: a stock of 3 and a limit of 5 give 3. The minimum is taken before the
        // cast, so a huge stock is cut to the limit first.
        var gift = new QuestReward { ItemId = WishBoard.ItemOf(wish), Num = (int)Math.Min(Purse.Amount(WishBoard.ItemOf(wish)), WishBoard.MaxGiftAmount(wish)) };
        if (gift.Num == 0)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_InvalidParams;
        }
        Purse.Pay(gift);
        _board.Give(guild, wish, gift.Num, Player);
        Purse.Gain(_board.GetRewardRule(wish).GiftAwardList);
        return _done;
    }
}
