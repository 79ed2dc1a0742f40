using GuildWishMsg;

namespace Vantor.LocalServices;

/// <content>Lets the guild's simulated players publish wishes, and help with the wishes of other members.</content>
internal sealed partial class WishArea
{
    private const int _secondsBetweenVisits = 120;

    /// <summary>After the player was away for this many seconds, all simulated players are assumed to have visited the wish board.</summary>
    private const int _secondsForAllVisits = 600;

    private const int _decorationType = 100;

    /// <summary>Number of visits to the board so far. Decides which simulated player comes next.</summary>
    private int _visits;

    public override void Enter()
    {
        Later(_secondsBetweenVisits, Visit);
        // If the player was away for long enough, all simulated players who were online in the meantime have visited the board.
        if (OwnGuild is { } guild && Player.LastOnline + _secondsForAllVisits <= Clock.Seconds)
        {
            foreach (var simulatedPlayer in SimulatedPlayersIn(guild, Player.LastOnline))
            {
                Help(guild, simulatedPlayer);
            }
        }
    }

    /// <summary>Returns the guild's simulated players who are online.</summary>
    private List<PlayerState> SimulatedPlayersIn(Guild guild) => SimulatedPlayersIn(guild, Clock.Seconds);

    /// <summary>Returns the guild's simulated players who are online, or have been since a time.</summary>
    private List<PlayerState> SimulatedPlayersIn(Guild guild, long since) => [.. guild.Ranks.Keys.Select(_server.SimulatedPlayers.Find).OfType<PlayerState>()
        .Where(simulatedPlayer => _server.IsOnline(simulatedPlayer.Role.UserId) || _server.LastSeen(simulatedPlayer) > since)];

    /// <summary>Lets the simulated players visit the board, one after another.</summary>
    private void Visit()
    {
        Later(_secondsBetweenVisits, Visit);
        if (OwnGuild is { } guild && SimulatedPlayersIn(guild) is { Count: > 0 } simulatedPlayers)
        {
            _board.RemoveOldWishes(guild);
            Help(guild, simulatedPlayers[_visits++ % simulatedPlayers.Count]);
        }
    }

    /// <summary>Adds a simulated player's like to each wish, and a gift to the player's wish. Gifts to other wishes are left to the player.</summary>
    private void Help(Guild guild, PlayerState simulatedPlayer)
    {
        var helper = simulatedPlayer.Role.UserId;
        foreach (var wish in WishBoard.OpenWishes(guild).Where(wish => wish.Role.UserId != helper && !WishBoard.HasHelped(wish, helper, WishBoard.Help.Like)).ToList())
        {
            _board.Like(guild, wish, simulatedPlayer);
        }
        if (WishBoard.OpenWishes(guild).FirstOrDefault(wish => wish.Role.UserId == OwnId && !WishBoard.HasHelped(wish, helper, WishBoard.Help.Gift)) is { } chosen)
        {
            _board.Give(guild, chosen, WishBoard.MaxGiftAmount(chosen), simulatedPlayer);
        }
    }

    /// <summary>Publishes a simulated player's wish, unless the board still has their last wish.</summary>
    private void PublishWish(Guild guild, PlayerState simulatedPlayer)
    {
        if (guild.Wishes.Exists(wish => wish.Role.UserId == simulatedPlayer.Role.UserId))
        {
            return;
        }
        var (type, ids) = Random.Shared.Next(2) == 0
            ? (FRAGMENT_TYPE.FtHero, simulatedPlayer.Heroes.Data.Select(static hero => hero.HeroId))
            : (FRAGMENT_TYPE.FtBuilding, simulatedPlayer.Buildings.Select(static building => building.BuildingId).Where(id => Tables.Get<BuildingInfoList>()._List[id].BuildingType != _decorationType));
        var possibleIds = ids.Where(id => _board.FindWishRule(type, id) != null).ToArray();
        if (possibleIds.Length > 0)
        {
            var id = Random.Shared.GetItems(possibleIds, 1)[0];
            _board.Publish(guild, simulatedPlayer, type, id, _board.FindWishRule(type, id)!);
        }
    }
}
