namespace Vantor.LocalServices;

/// <summary>
/// Raids on the player's island. A player who takes part in raids and is offline for long is raided once, by a simulated player of similar power.
/// </summary>
internal sealed class RaidDefenceArea(Session session, GameServer server) : Area(session)
{
    private const int _minOfflineSeconds = 8 * ServerClock.SecondsAnHour;

    public override void Enter()
    {
        Player.RaidedAt = Clock.LimitToNow(Player.RaidedAt); // the device's clock may have been ahead
        var wasRaided = Player.LastOnlineBeforeRaid == Player.LastOnline; // already raided since the player was last online
        // IsJoinSeason: the player has joined this season of raids, with a button or by raiding an island.
        if (server.AreSimulatedPlayersActive && Player.PlunderArena.IsJoinSeason && !wasRaided && Player.LastOnline + _minOfflineSeconds <= Clock.Seconds)
        {
            var time = Clock.Seconds - Random.Shared.Next(ServerClock.SecondsAnHour, 4 * ServerClock.SecondsAnHour);
            if (time >= Player.RaidedAt + GlobalInfo.LootProtectTime) // the island was no longer protected from raids at that time
            {
                LetSimulatedPlayerRaid(time);
            }
        }
        if (Player.RaidedAt + GlobalInfo.LootProtectTime > Clock.Seconds)
        {
            Send(new MSG_NOTICE_LOOT_DEFENSE_TIME { BeAttackedTime = (ulong)Player.RaidedAt });
        }
    }

    private void LetSimulatedPlayerRaid(long time)
    {
        const int islandRaidedText = 697036;
        const int robbedText = 697037;
        const int defendedText = 697038;
        const int candidates = 3;
        const int lootPercent = 5;
        // Only players who were online at that time can have raided the island. For them, SecondsUntilOnline is 0.
        var raiders = Session.Raids.Opponents.Where(other => SimulatedPlayers.SecondsUntilOnline(other.Role.UserId, time) == 0)
            .OrderBy(other => Math.Abs((long)other.Power.Power - (long)Player.Power.Power)).Take(candidates).ToArray();
        if (raiders.Length == 0)
        {
            return; // all opponents were offline
        }
        var raider = Random.Shared.GetItems(raiders, 1)[0];
        var isRobbed = raider.Power.Power > Player.Power.Power;
        List<QuestReward> loot = isRobbed ? [PartOf(ResourceType.RT_Gold), PartOf(ResourceType.RT_Crystal)] : [];
        Purse.Pay(loot);
        Player.RaidedAt = time;
        Player.LastOnlineBeforeRaid = Player.LastOnline; // prevents a second raid for the same absence, if the game crashes before LastOnline changes
        Session.Reports.AddDefence(islandRaidedText, raider, !isRobbed, loot, time);
        var mail = Mails.Write(islandRaidedText, isRobbed ? robbedText : defendedText, gifts: null, [raider.Role.Name, .. loot.Select(static item => item.Num.ToString("N0"))]);
        mail.SendTime = time;
        Mails.Send(Player.Role.UserId, mail);

        QuestReward PartOf(ResourceType type) => Purse.Resource(type, (int)(Purse.Amount(type) * lootPercent / 100));
    }
}
