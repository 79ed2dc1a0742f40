using GuildWishMsg;

namespace Vantor.LocalServices;

/// <summary>The part of the wish area for the guild's simulated players, who publish wishes and visit the board now and then.</summary>
internal sealed partial class WishArea
{
    private const int _secondsBetweenVisits = 120;

    /// <summary>Seconds in which all simulated players have visited the board once.</summary>
    private const int _secondsForAllVisits = 600;

    private const int _decorationType = 100;

    private int _visits;

    public override void Enter()
    {
        Later(_secondsBetweenVisits, Visit);
        if (OwnGuild is { } guild && Player.LastOffline + _secondsForAllVisits <= Clock.Seconds)
        {
            foreach (var neighbour in NeighboursIn(guild, Player.LastOffline))
            {
                Help(guild, neighbour);
            }
        }
    }

    private List<PlayerState> NeighboursIn(Guild guild) => NeighboursIn(guild, Clock.Seconds);

    /// <summary>Returns the guild's simulated players who are online, or have been since a time.</summary>
    private List<PlayerState> NeighboursIn(Guild guild, long since) => [.. guild.Ranks.Keys.Select(_server.Neighbours.Find).OfType<PlayerState>()
        .Where(neighbour => _server.IsOnline(neighbour.Role.UserId) || _server.LastSeen(neighbour) > since)];

    /// <summary>Lets the simulated players visit the board, one after another.</summary>
    private void Visit()
    {
        Later(_secondsBetweenVisits, Visit);
        if (OwnGuild is { } guild && NeighboursIn(guild) is { Count: > 0 } neighbours)
        {
            _board.Tidy(guild);
            Help(guild, neighbours[_visits++ % neighbours.Count]);
        }
    }

    /// <summary>Lets a simulated player like all wishes, and give to the player's wish. Gifts for other wishes are left to the player.</summary>
    private void Help(Guild guild, PlayerState neighbour)
    {
        var user = neighbour.Role.UserId;
        foreach (var wish in WishBoard.Open(guild).Where(wish => wish.Role.UserId != user && !WishBoard.Has(wish, user, WishBoard.Help.Like)).ToList())
        {
            _board.Like(guild, wish, neighbour);
        }
        if (WishBoard.Open(guild).FirstOrDefault(wish => wish.Role.UserId == User && !WishBoard.Has(wish, user, WishBoard.Help.Gift)) is { } chosen)
        {
            _board.Give(guild, chosen, WishBoard.GiftFor(chosen), neighbour);
        }
    }

    /// <summary>Publishes a simulated player's wish for a hero or a building that they have. Each simulated player has one wish a day.</summary>
    private void Wish(Guild guild, PlayerState neighbour)
    {
        if (guild.Wishes.Exists(wish => wish.Role.UserId == neighbour.Role.UserId))
        {
            return;
        }
        var (type, ids) = Random.Shared.Next(2) == 0
            ? (FRAGMENT_TYPE.FtHero, neighbour.Heroes.Data.Select(static hero => hero.HeroId))
            : (FRAGMENT_TYPE.FtBuilding, neighbour.Buildings.Select(static building => building.BuildingId).Where(id => Tables.Get<BuildingInfoList>()._List[id].BuildingType != _decorationType));
        var wishable = ids.Where(id => _board.RuleFor(type, id) != null).ToArray();
        if (wishable.Length > 0)
        {
            var id = Random.Shared.GetItems(wishable, 1)[0];
            _board.Publish(guild, neighbour, type, id, _board.RuleFor(type, id)!);
        }
    }
}
