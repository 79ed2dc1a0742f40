using GuildWishMsg;
using Vantor.Sys.Building;

namespace Vantor.LocalServices;

/// <summary>The wishes of a guild's members for fragments of heroes or for building cards. FragmentType says which of the two a wish is for.</summary>
internal sealed class WishBoard(GameServer server)
{
    /// <summary>Number of gifts that the guild's list keeps.</summary>
    private const int _maxGifts = 200;

    /// <summary>Added to the id of a kind of building, this gives the item id of its building card.</summary>
    private const int _buildingCardOffset = 1_400_000;

    // Values of ChangeType in the building table. Members can't wish for these buildings, nor for hero camps.
    private const int _cores = 1;
    private const int _towers = 2;
    private const int _shrines = 4;

    private Guilds Guilds => server.Guilds;

    /// <summary>Returns the item id of the fragments or cards in a wish. For a hero's fragments, this is the hero's id.</summary>
    public static int ItemOf(WISH_SLOTS wish) => (int)(wish.FragmentType == FRAGMENT_TYPE.FtHero ? wish.HeroId : wish.BuildingId);

    /// <summary>Returns the most fragments or cards that one member can give to a wish.</summary>
    public static int MaxGiftAmount(WISH_SLOTS wish) => WishGift.For(wish.NeedNums, wish.CompletedNums);

    /// <summary>Returns the wishes that haven't ended.</summary>
    public static IEnumerable<WISH_SLOTS> OpenWishes(Guild guild) => guild.Wishes.Where(static wish => wish.IsDel == 0);

    /// <summary>Whether a user has already helped with a wish in this way.</summary>
    public static bool HasHelped(WISH_SLOTS wish, ulong user, Help help) => wish.GotRecords.Any(record => record.UserId == user && record.Type == (uint)help);

    /// <summary>Returns the rule for a wish for this hero or building, or null if it can't be wished for.</summary>
    public WishQualityInfo? FindWishRule(FRAGMENT_TYPE type, int id)
    {
        if (type == FRAGMENT_TYPE.FtHero)
        {
            return server.Tables.Get<HeroInfoList>()._List.GetValueOrDefault(id) is { } hero ? FindWishRule(type, hero.Quality, server.Tables) : null;
        }
        return server.Tables.Get<BuildingInfoList>()._List.GetValueOrDefault(id) is { ChangeType: not (_cores or _towers or _shrines or Construction.HeroCamp) } building
            ? FindWishRule(type, building.Quality, server.Tables)
            : null;
    }

    /// <summary>Returns the rule with the rewards for helpers. Wishes for buildings bring the same rewards as wishes for heroes.</summary>
    public WishQualityInfo GetRewardRule(WISH_SLOTS wish) => FindWishRule(FRAGMENT_TYPE.FtHero, (int)wish.Quality, server.Tables)!;

    /// <summary>Publishes a wish, which replaces the member's earlier one.</summary>
    public void Publish(Guild guild, PlayerState member, FRAGMENT_TYPE type, int id, WishQualityInfo rule)
    {
        EndWishes(guild, [.. OpenWishes(guild).Where(wish => wish.Role.UserId == member.Role.UserId)]);
        var wish = new WISH_SLOTS
        {
            Id = ++guild.LastWish,
            Role = new WISH_ROLE_INFO
            {
                UserId = member.Role.UserId,
                Name = member.Role.Name,
                Level = (int)member.Role.Level,
                FightingPower = member.Power.Power,
                Face = member.Role.FaceId,
            },
            NeedNums = (uint)rule.Num,
            NeedLike = (uint)rule.HelpNum,
            PublishTime = (ulong)server.Clock.Seconds,
            Quality = (uint)rule.Quality,
            FragmentType = type,
        };
        if (type == FRAGMENT_TYPE.FtHero)
        {
            wish.HeroId = (uint)id;
        }
        else
        {
            wish.BuildingId = (uint)(_buildingCardOffset + id); // in wishes, BuildingId is the item id of the card
        }
        guild.Wishes.Add(wish);
        Guilds.Tell(guild, new MSG_NOTICE_ADD_WISH_RECORDS { AddSlots = wish });
        Guilds.Save();
    }

    /// <summary>Adds a member's like to a wish. When a wish has enough likes, the guild gives some fragments.</summary>
    public void Like(Guild guild, WISH_SLOTS wish, PlayerState member)
    {
        AddRecord(wish, member, Help.Like);
        if (++wish.CompletedLike == wish.NeedLike)
        {
            GiveFragments(guild, wish, MaxGiftAmount(wish), null);
        }
        SendProgressOrEnd(guild, wish);
    }

    /// <summary>Adds a member's gift of some fragments to a wish.</summary>
    public void Give(Guild guild, WISH_SLOTS wish, int count, PlayerState member)
    {
        AddRecord(wish, member, Help.Gift);
        GiveFragments(guild, wish, count, member);
        SendProgressOrEnd(guild, wish);
    }

    /// <summary>Removes the wishes that are a day old or whose author has left the guild.</summary>
    public void RemoveOldWishes(Guild guild)
    {
        var old = guild.Wishes.FindAll(wish => wish.PublishTime + ServerClock.SecondsADay <= (ulong)server.Clock.Seconds || !guild.Ranks.ContainsKey(wish.Role.UserId));
        EndWishes(guild, old.FindAll(static wish => wish.IsDel == 0));
        guild.Wishes.RemoveAll(old.Contains);
    }

    /// <summary>Returns the rule for wishes of a quality, or null if there is none.</summary>
    private static WishQualityInfo? FindWishRule(FRAGMENT_TYPE type, int quality, DesignTables tables) =>
        tables.Get<GuildWishInfoList>()._GuildWishInfoList.GetValueOrDefault((int)type)?._WishQualityInfoList.GetValueOrDefault(quality);

    /// <summary>Records that a member has helped with a wish, so that this is only possible once.</summary>
    private void AddRecord(WISH_SLOTS wish, PlayerState member, Help help) => wish.GotRecords.Add(new GOT_RECORDS
    {
        Type = (uint)help,
        UserId = member.Role.UserId,
        Name = member.Role.Name,
        SendTime = (ulong)server.Clock.Seconds,
        Face = member.Role.FaceId,
    });

    /// <summary>Gives fragments to the author of a wish, and records the gift.</summary>
    /// <param name="giver">The member who gives; null for the guild.</param>
    private void GiveFragments(Guild guild, WISH_SLOTS wish, int count, PlayerState? giver)
    {
        wish.CompletedNums += (uint)count;
        var record = new GIFT_RECORDS
        {
            Id = wish.Id,
            PublishId = wish.Role.UserId,
            PublishName = wish.Role.Name,
            RecvNum = (uint)count,
            ProviderId = giver?.Role.UserId ?? 0,
            ProvideName = giver?.Role.Name ?? "",
            ProvideFace = giver?.Role.FaceId ?? "",
            OperateTime = (ulong)server.Clock.Seconds,
            FragmentType = wish.FragmentType,
        };
        if (wish.FragmentType == FRAGMENT_TYPE.FtHero)
        {
            record.HeroId = wish.HeroId;
        }
        else
        {
            record.BuildingId = wish.BuildingId;
        }
        guild.Gifts.Add(record);
        guild.Gifts.RemoveRange(0, Math.Max(0, guild.Gifts.Count - _maxGifts));
        GiveItem(wish.Role.UserId, ItemOf(wish), count);
    }

    /// <summary>Gives a member an item, by mail if the member is offline. Simulated players get nothing.</summary>
    private void GiveItem(ulong user, int item, int count)
    {
        const int wishAnsweredText = 684510;
        const int guildGiftText = 684511;
        if (server.SimulatedPlayers.Find(user) != null)
        {
            return;
        }
        if (server.IsOnline(user))
        {
            server.GiveItem(user, item, count);
            return;
        }
        server.Deliver(user, Mails.Write(wishAnsweredText, guildGiftText, [new QuestReward { ItemId = item, Num = count }]));
    }

    /// <summary>Tells the members how far a wish is fulfilled. Ends the wish if it is fulfilled completely.</summary>
    private void SendProgressOrEnd(Guild guild, WISH_SLOTS wish)
    {
        if (wish.CompletedNums >= wish.NeedNums)
        {
            EndWishes(guild, [wish]);
            return;
        }
        Guilds.Tell(guild, new MSG_NOTICE_UPDATE_WISH_RECORDS { Id = wish.Id, CompletedNums = wish.CompletedNums, CompletedLike = wish.CompletedLike });
        Guilds.Save();
    }

    /// <summary>Ends wishes, and tells the members. Does nothing for an empty list.</summary>
    private void EndWishes(Guild guild, List<WISH_SLOTS> wishes)
    {
        if (wishes.Count > 0)
        {
            wishes.ForEach(static wish => wish.IsDel = 1);
            Guilds.Tell(guild, new MSG_NOTICE_DEL_WISH_RECORDS { Id = { wishes.Select(static wish => wish.Id) } });
            Guilds.Save();
        }
    }

    /// <summary>What a member can do for a wish, each once.</summary>
    public enum Help : uint
    {
        Like = 1,
        Gift = 2,
    }
}
