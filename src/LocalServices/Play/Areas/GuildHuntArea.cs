using GuildMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>
/// The guild's hunt: booking it, its ranking, and the separate map on which the members fight monsters. In messages, a session is the time of a hunt.
/// </summary>
internal sealed class GuildHuntArea : SeparateMapArea
{
    /// <summary>Id of the first monster of a hunt. The monsters of the world map have other ids.</summary>
    private const ulong _firstId = 1_200_000;
    private const int _monsterCount = 6;

    private readonly Guilds _guilds;

    /// <summary>The state of the hunt when <see cref="Watch"/> last checked it.</summary>
    private MSG_RESP_GUILD_HUNT_ACTIVITY_INFO _lastState = new();

    public GuildHuntArea(Session session, GameServer server)
        : base(session, server, EM_MAP_TYPE.EMapTypeGuildHunt, "GuildHuntObstacles")
    {
        _guilds = server.Guilds;
        On<MSG_REQUEST_GUILD_HUNT_ACTIVITY_INFO>(_ => Send(Describe()));
        On<MSG_REQUEST_BOOKING_GUILD_HUNT>(request => Send(new MSG_RESP_BOOKING_GUILD_HUNT { RetCode = (int)Book(request.Session), Session = request.Session }));
        On<MSG_REQUEST_GUILD_HUNT_BOOKING_INFOS>(_ => Send(new MSG_RESP_GUILD_HUNT_BOOKING_INFOS
        {
            Session = { Hunts.Rules.HuntingTimeList.Select(Hunts.ToSession) },
            // How many guilds have booked each of these times.
            SessionCount = { Hunts.Rules.HuntingTimeList.Select(time => (uint)_guilds.All.Count(guild => Hunts.ToSession(Hunts.GetBookedHunt(guild)).Equals(Hunts.ToSession(time)))) },
        }));
        On<MSG_REQUEST_GUILD_HUNT_GROUP_MEMBERS>(_ => Send(Guild is { } guild
            ? new MSG_RESP_GUILD_HUNT_GROUP_MEMBERS { Guilds = { Hunts.Rank(guild, Hunts.GetBookedHunt(guild)) } }
            : new MSG_RESP_GUILD_HUNT_GROUP_MEMBERS { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Guild }));
        On<MSG_REQUEST_GUILD_HUNT_SCORE_RANK>(_ => Send(Guild is { } guild
            ? new MSG_RESP_GUILD_HUNT_SCORE_RANK { GuildList = { Hunts.Rank(guild, Hunts.GetBookedHunt(guild)) }, RemainAtkCnt = AttacksLeft }
            : new MSG_RESP_GUILD_HUNT_SCORE_RANK { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Guild }));
        On<MSG_REQUEST_GUILD_HUNT_HISTORY_SCORE_RANK>(_ => Send(new MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK
        {
            GuildList = { RankLastHunt() },
        }));
        On<MSG_REQUEST_GUILD_HUNT_ENTRY_ROOM>(_ => EnterMap());
        On<MSG_REQUEST_MAP_GUILD_HUNT_EXIT>(_ => Close());
    }

    protected override IMessage ExitMessage => new MSG_RESP_MAP_GUILD_HUNT_EXIT();

    private Hunts Hunts => _guilds.Hunts;

    private Guild? Guild => _guilds.Of(OwnId);

    private int AttacksLeft => Hunts.Rules.HuntNum - (Guild is { } guild ? Hunts.GetBookedHunt(guild)?.Attacks.GetValueOrDefault(OwnId) ?? 0 : 0);

    public override void Enter()
    {
        _lastState = Describe();
        Later(1, Watch);
    }

    protected override MapRetCode AttackMonster(Monster? monster)
    {
        if (monster == null)
        {
            return MapRetCode.Msg_Error_Map_MonsterNotExist;
        }
        if (AttacksLeft < 1 || Guild is not { } guild || Hunts.GetBookedHunt(guild) is not { } hunt)
        {
            return MapRetCode.Msg_Error_Map_AtkCnt;
        }
        Fight(E_CombatType.Monster, monster, begin: () =>
        {
            hunt.Attacks[OwnId] = hunt.Attacks.GetValueOrDefault(OwnId) + 1;
            _guilds.Save();
        }, end: (hasWon, _) =>
        {
            if (hasWon)
            {
                var nameText = Tables.Get<NPCInfoList>()._List[monster.NpcId].NameId;
                hunt.Score += Hunts.Rules.MonsterScoreList.Find(kind => kind.TextId == nameText)?.Score ?? 0;
                hunt.LastScoreAt = Clock.Seconds;
                _guilds.Save();
                RemoveBeaten(monster);
            }
        });
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Returns the ranking of the last hunt that has ended; empty if there was none.</summary>
    private IEnumerable<ST_GUILD_HUNT_GUILD_INFO> RankLastHunt()
    {
        if (Guild is not { } guild || guild.Hunts.FindLast(hunt => hunt.End <= Clock.Seconds) is not { } last)
        {
            return [];
        }
        return last.Result.Count > 0 ? last.Result : Hunts.Rank(guild, last);
    }

    /// <summary>Returns the state of the hunt. Session is the time that the guild has booked, ActivitySeesion the time of the running hunt.</summary>
    private MSG_RESP_GUILD_HUNT_ACTIVITY_INFO Describe() => Guild is { } guild
        ? new() { State = Hunts.State, ActivitySeesion = Hunts.ToSession(Hunts.Running), Session = Hunts.ToSession(Hunts.GetBookedHunt(guild)) }
        : new() { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Guild };

    /// <summary>Checks the state of the hunt every few seconds, and sends it to the client when it has changed.</summary>
    private void Watch()
    {
        const int pauseSeconds = 5;
        Later(pauseSeconds, Watch);
        var (earlier, now) = (_lastState, Describe());
        _lastState = now;
        if (Guild == null || now.Equals(earlier))
        {
            return;
        }
        if (now.State != earlier.State || !now.ActivitySeesion.Equals(earlier.ActivitySeesion))
        {
            TellChange(earlier, now);
        }
        Send(now);
    }

    /// <summary>Tells the client what has ended, and what has begun: the time for booking, or a hunt.</summary>
    private void TellChange(MSG_RESP_GUILD_HUNT_ACTIVITY_INFO earlier, MSG_RESP_GUILD_HUNT_ACTIVITY_INFO now)
    {
        if (earlier.State != GUILD_HUNT_STATE_TYPE.ENone)
        {
            Send(earlier.State == GUILD_HUNT_STATE_TYPE.EBooking ? new MSG_GUILD_HUNT_BOOKING_CLOSE() : new MSG_GUILD_HUNT_ACTIVITY_CLOSE { Session = earlier.ActivitySeesion });
        }
        if (now.State != GUILD_HUNT_STATE_TYPE.ENone)
        {
            Send(now.State == GUILD_HUNT_STATE_TYPE.EBooking
                ? new MSG_GUILD_HUNT_BOOKING_OPEN { Sessions = { Hunts.Rules.HuntingTimeList.Select(Hunts.ToSession) } }
                : new MSG_GUILD_HUNT_ACTIVITY_OPEN { Session = now.ActivitySeesion });
        }
    }

    /// <summary>Books a time for the guild's hunt.</summary>
    private GuildRetCode Book(GUILD_HUNT_SESSION? wanted)
    {
        if (Guild is not { } guild)
        {
            return GuildRetCode.Msg_Error_Guild_Not_Guild;
        }
        if (guild.Ranks[OwnId] > (int)EM_GuildRankType.E_DEPUTY_MASTER) // higher ranks have lower numbers
        {
            return GuildRetCode.Msg_Error_Guild_Not_Adjust;
        }
        if (guild.Info.Level < Hunts.Rules.GuildLv)
        {
            return GuildRetCode.Msg_Error_Guild_Level;
        }
        if (Hunts.GetBookedHunt(guild) != null)
        {
            return GuildRetCode.Msg_Error_Guild_Hunt_Booking;
        }
        if (Hunts.State != GUILD_HUNT_STATE_TYPE.EBooking || Hunts.Rules.HuntingTimeList.Find(time => Hunts.ToSession(time).Equals(wanted)) is not { } chosen)
        {
            return GuildRetCode.Msg_Error_No_Booking_Guild_Hunt;
        }
        Hunts.Book(guild, chosen);
        return GuildRetCode.Msg_Error_Guild_None;
    }

    private void EnterMap()
    {
        if (Guild is not { } guild || Hunts.GetBookedHunt(guild) is not { } hunt || hunt.Start > Clock.Seconds || !Features.IsOpen(Tables, Player, Feature.GuildHunt))
        {
            Send(new MSG_RESP_GUILD_HUNT_ENTRY_ROOM { RetCode = (int)MapRetCode.Msg_Error_GuildHunt_NotExistRoom });
            return;
        }
        if (Session.Dungeons.IsOpen)
        {
            Send(new MSG_RESP_GUILD_HUNT_ENTRY_ROOM { RetCode = (int)MapRetCode.Msg_Error_Map_PlayerIsInDuplicate });
            return;
        }
        Send(new MSG_RESP_GUILD_HUNT_ENTRY_ROOM());
        if (!IsOpen)
        {
            Monsters.Clear();
            for (var i = 0; i < _monsterCount; i++)
            {
                SpawnMonster(_firstId + (ulong)i);
            }
        }
        OpenMap(hunt.End - Clock.Seconds, new MSG_PUSH_MAP_GUILD_HUNT_INFO { RoomStartTm = hunt.Start, RoomEndTm = hunt.End });
    }

    /// <summary>Adds a monster that brings points. Consecutive ids get different kinds of monsters.</summary>
    private Monster SpawnMonster(ulong id)
    {
        var kinds = Hunts.Rules.MonsterScoreList;
        var nameText = kinds[(int)(id % (ulong)kinds.Count)].TextId;
        var monster = new HuntedMonster(id, Tables.Get<NPCInfoList>()._List.Values.First(npc => npc.NameId == nameText).Id, FindFreeCell());
        Monsters.Add(monster);
        return monster;
    }

    /// <summary>Removes a beaten monster. Another one appears elsewhere after a while.</summary>
    private void RemoveBeaten(Monster monster)
    {
        RemoveMonster(monster);
        Later(monster.RespawnSeconds, () =>
        {
            if (IsOpen && !Monsters.Exists(other => other.Id == monster.Id))
            {
                Send(SpawnMonster(monster.Id).DescribeState());
            }
        });
    }
}
