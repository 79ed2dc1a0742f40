using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>The player's battles with monsters of the world map.</summary>
internal sealed class MonsterArea : Area
{
    private readonly GameServer _server;
    private readonly WorldMap _map;

    /// <summary>When the player skipped a battle that the team's captain had begun; null if they have fought a monster since then.</summary>
    private long? _battleSkippedAt;

    public MonsterArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        _map = server.Map;
        On<MSG_REQUEST_MAP_MONSTER_LORD_INFO>(request => Send(Describe(_map.Monsters.Lords.FirstOrDefault(lord => lord.Id == request.MonsterId))));
        On<MSG_REQUEST_MAP_ATK_MONSTER>(AttackMonster);
        // A private monster belongs to a quest, and only this player can meet it.
        On<MSG_REQUEST_PRIVATE_MONSTER_BATTLE>(request => Battles.Begin(E_CombatType.PrivateMonster, DungeonOf(request.NpcId), () =>
        {
            session.Quests.CountMonster(request.NpcId);
            return []; // the quest brings the reward
        }));
    }

    /// <summary>Returns the id under which the dungeon table has a monster's army; 0 if the monster is unknown.</summary>
    private int DungeonOf(int npcId) => Tables.Get<NPCInfoList>()._List.GetValueOrDefault(npcId)?.Stage ?? 0;

    /// <summary>Starts a battle against a monster of the world map, or refuses it.</summary>
    private void AttackMonster(MSG_REQUEST_MAP_ATK_MONSTER request)
    {
        Battles.Leave(); // the request comes from the map, so the player has left the last battle
        var monster = request.AtkMonsterModel == EM_ATK_MONSTER_MODEL.EAtkMonsterTreasure
            ? _map.Monsters.GuardOf(request.AtkMonsterId)
            : _map.Monsters.All.OfType<Monster>().FirstOrDefault(monster => monster.Id == request.AtkMonsterId);
        var battle = monster == null ? null : Battles.Prepare(E_CombatType.Monster, DungeonOf(monster.NpcId));
        var result = battle == null ? MapRetCode.Msg_Error_Map_MonsterNotExist : StartAttack(monster!);
        Send(new MSG_RESP_MAP_ATK_MONSTER { RetCode = (int)result, AtkMonsterModel = request.AtkMonsterModel });
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            return;
        }
        Session.Map.SendOwnIsland();
        Fight(battle!, monster!, OwnId);
    }

    /// <summary>Starts an attack of the player's island on a monster beside it. Returns why this isn't possible, or no error.</summary>
    private MapRetCode StartAttack(Monster monster)
    {
        if (!Features.IsOpen(Tables, Player, Feature.MonsterSiege)) // needed for all monsters of the map, even for guards of treasures
        {
            return MapRetCode.Msg_Error_Map_Not_Open;
        }
        if (monster is TreasureGuard guard && guard.Owner != OwnId && !_server.Teams.AreTogether(guard.Owner, OwnId))
        {
            return MapRetCode.Msg_Error_Map_NotSameTeamOrGuild;
        }
        return _map.Attack(_map.Find(OwnId)!, monster);
    }

    /// <summary>
    /// Leads the player into a battle with the monster that the captain has attacked. Returns false if the player is busy, or has skipped such a battle a
    /// short time ago.
    /// </summary>
    public bool JoinBattle(ulong captain, Monster monster)
    {
        const int pauseSeconds = 180;
        if (!Session.IsFree || Clock.Seconds - _battleSkippedAt < pauseSeconds || Battles.Prepare(E_CombatType.Monster, DungeonOf(monster.NpcId)) is not { } battle)
        {
            return false;
        }
        battle.AddToResult = end =>
        {
            if (end.EndType == BATTLE_RESULT_TYPE.EPrepareTimeout)
            {
                // Tells the client that the battle has ended because the player hasn't joined it in time.
                (end.EndType, end.BForceEnd) = (BATTLE_RESULT_TYPE.EPlayerExitNotStart, true);
                Later(0, () => Send(new MSG_PUSH_MAP_ATK_QUIT_BY_CAPTAIN())); // tells the player that the attack is over; must come after the result
            }
        };
        Fight(battle, monster, captain);
        return true;
    }

    /// <summary>
    /// Begins the battle against a monster. All attackers of a monster fight together. Only lords are fought in separate battles, whose damage adds up.
    /// </summary>
    /// <param name="attacker">The player whose island attacks: this player, or the captain of the team.</param>
    private void Fight(Battle battle, Monster monster, ulong attacker)
    {
        foreach (var hero in battle.Defender.Armys)
        {
            hero.Level += monster.ExtraHeroLevels;
        }
        battle.CoreHealth = monster is Lord lord ? lord.Health : 0; // 0 means full health
        battle.GetReward = () => monster is TreasureGuard guard ? Session.Treasures.TakeLoot(guard) : Session.Siege.CountMonster(monster);
        battle.Ended = (hasWon, damage) =>
        {
            _map.EndBattle(attacker, damage, hasWon);
            _battleSkippedAt = attacker != OwnId && battle.StartedAt == 0 ? Clock.Seconds : null;
            Session.Map.SendOwnIsland();
        };
        Battles.AddAllies(battle, _map.FindAttackers(monster).Where(user => user != OwnId).Select(_server.Find).OfType<PlayerState>());
        Battles.Begin(battle);
    }

    /// <summary>Describes a lord (a strong monster that many players attack), with the damage that each player has done to it.</summary>
    private MSG_RESP_MAP_MONSTER_LORD_INFO Describe(Lord? lord)
    {
        if (lord == null)
        {
            return new() { RetCode = (int)MapRetCode.Msg_Error_Map_MonsterNotExist };
        }
        var ranks = lord.Damages.OrderByDescending(static damage => damage.Value).ToList();
        return new()
        {
            MonsterId = lord.Id,
            MonsterHp = (ulong)lord.Health,
            DeathTm = lord.LeavesAt,
            RankSelf = ranks.FindIndex(damage => damage.Key == OwnId) + 1,
            DamageSelf = (ulong)lord.Damages.GetValueOrDefault(OwnId),
            PlayerList =
            {
                from damage in ranks
                let player = _server.Find(damage.Key)
                where player != null
                select new MSG_RESP_MAP_MONSTER_LORD_INFO.Types.INNSER_ST_RANK_PLAYER_INFO
                {
                    PlayerId = damage.Key,
                    PlayerName = player.Role.Name,
                    PlayerLvl = (int)player.Role.Level,
                    Damage = (ulong)damage.Value,
                },
            },
            BuffList =
            {
                // Each beaten monster beside the lord makes the lord stronger. Clients show this as a buff.
                lord.Guards.Where(static guard => !guard.IsOnMap).GroupBy(static guard => guard.Buff)
                    .Select(static buff => new MSG_RESP_MAP_MONSTER_LORD_INFO.Types.INNSER_ST_BUFF_INFO { BuffId = buff.Key, BuffCnt = buff.Count() }),
            },
        };
    }
}
