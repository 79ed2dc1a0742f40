using GuildTechMsg;

namespace Vantor.LocalServices;

/// <summary>Acts for the simulated players who lead a guild. They spend its funds, even while no player is online.</summary>
internal sealed class SimulatedLeaders(GameServer server)
{
    public const int MaxSecondsBetweenPurchases = 4 * ServerClock.SecondsAnHour;

    private const int _minSecondsBetweenPurchases = MaxSecondsBetweenPurchases / 2;

    private Guilds Guilds => server.Guilds;

    private Technologies Technologies => Guilds.Technologies;

    private Territories Territories => Guilds.Territories;

    /// <summary>Makes all purchases that are due, and uses technologies. Each purchase counts as made when it was due.</summary>
    public void ActForLeader(Guild guild)
    {
        var actsForLeader = guild.IsEstablished && server.SimulatedPlayers.Find(guild.Master) != null;
        // A later time was saved while the device's clock was ahead.
        guild.NextLeaderPurchase = Math.Min(guild.NextLeaderPurchase, server.Clock.TrustedSeconds + MaxSecondsBetweenPurchases);
        while (guild.NextLeaderPurchase <= server.Clock.TrustedSeconds)
        {
            Guilds.RunAt(guild.NextLeaderPurchase, () =>
            {
                Guilds.CompleteWork(guild);
                if (actsForLeader && SimulatedPlayers.SecondsUntilOnline(guild.Master, Guilds.Now) == 0) // 0 while the leader is online
                {
                    BuyCheapest(guild);
                }
            });
            guild.NextLeaderPurchase += Random.Shared.Next(_minSecondsBetweenPurchases, MaxSecondsBetweenPurchases);
        }
        // Only players who are online benefit from technologies, so the leader uses none while all are offline.
        if (actsForLeader && guild.Merit > 0 && guild.Ranks.Keys.Any(user => server.IsOnline(user) && server.SimulatedPlayers.Find(user) == null))
        {
            UseTechnology(guild);
        }
    }

    /// <summary>Makes the cheapest purchase that is possible. Keeps enough funds to wake the next boss.</summary>
    private void BuyCheapest(Guild guild)
    {
        var bossPrice = server.Tables.Get<GuildBossInfoList>()._List.GetValueOrDefault(guild.Boss.Highest)?.OpenCost ?? 0;
        var funds = Guilds.FundsOf(guild) - bossPrice;
        foreach (var (_, buy) in PurchasesFor(guild).Where(purchase => purchase.Price <= Math.Max(funds, 0)).OrderBy(static purchase => purchase.Price))
        {
            if (buy())
            {
                return;
            }
        }
    }

    /// <summary>
    /// Returns everything that the guild could buy, with its price. <c>Buy</c> returns false if the rules don't allow the purchase.
    /// </summary>
    private IEnumerable<(int Price, Func<bool> Buy)> PurchasesFor(Guild guild)
    {
        foreach (var slot in Technologies.UpdateStates(guild).SlotsMap.Values)
        {
            yield return (0, () => Technologies.Unlock(guild, slot) == 0 && TellTechnology(slot));
            if (Technologies.LevelOf(slot.Id, slot.SkillLv + 1) is { } next)
            {
                yield return (next.UpCost, () => Technologies.StartUpgrade(guild, slot) == 0 && TellTechnology(slot));
            }
        }
        if (Guilds.Rules._GuildLevelInfoList.TryGetValue(guild.Info.Level + 1, out var level))
        {
            yield return (level.UpCost, () => Guilds.RaiseLevel(guild, guild.Master) == 0);
        }
        if (Territories.IsBuilding(guild) || Territories.IsLockedByOther(guild, guild.Master))
        {
            yield break;
        }
        // The institute comes before other buildings of the same price, because technologies need it.
        foreach (var (kind, info) in Territories.Table._List.Where(kind => kind.Value.WhetherBuild == 1 && Territories.CanHaveMore(guild, kind.Key)).OrderByDescending(static kind => kind.Key == Territories.Institute))
        {
            yield return (info.BuildingLevelInfoList[0].UpCost, () => Territories.FindPlace(guild, kind) is { } cell && Territories.Build(guild, kind, cell).RetCode == 0 && TellTerritory());
        }
        foreach (var building in guild.Territory.BuildData)
        {
            if (Territories.Table._List[building.BuildId].BuildingLevelInfoList.ElementAtOrDefault(building.Level) is { } next)
            {
                yield return (next.UpCost, () => Territories.StartUpgrade(guild, building.IndexId).RetCode == 0 && TellTerritory());
            }
        }

        // Tells the members about a technology after a successful purchase. Returns true, the purchase's result.
        bool TellTechnology(SLOTS slot)
        {
            Technologies.Tell(guild, slot);
            Guilds.Save();
            return true;
        }

        // Tells the members about the buildings after a successful purchase. Returns true, the purchase's result.
        bool TellTerritory()
        {
            Guilds.Tell(guild, guild.Territory);
            return true;
        }
    }

    /// <summary>Uses a random technology, if the last use was some minutes ago.</summary>
    private void UseTechnology(Guild guild)
    {
        const int pauseSeconds = 300;
        var lastEnd = guild.Effects.Effect.Select(static effect => (long)effect.ExpireAt).DefaultIfEmpty().Max();
        var lastUse = lastEnd - Technologies.EffectSeconds;
        if (lastUse + pauseSeconds > Guilds.Now)
        {
            return;
        }
        var slots = Technologies.UpdateStates(guild).SlotsMap.Values.ToArray();
        Random.Shared.Shuffle(slots);
        if (Array.Find(slots, slot => Technologies.Use(guild, slot, Pay) == 0) is { } used)
        {
            Technologies.Tell(guild, used);
            Guilds.Save();
        }

        bool Pay(int merit)
        {
            var canPay = guild.Merit >= merit;
            guild.Merit -= canPay ? merit : 0;
            return canPay;
        }
    }
}
