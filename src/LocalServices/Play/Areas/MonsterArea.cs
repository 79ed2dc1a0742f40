using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>The player's fights with monsters of the world map.</summary>
internal sealed class MonsterArea : Area
{
    private readonly GameServer _server;
    private readonly WorldMap _map;

    /// <summary>When the player hasn't come along with his captain.</summary>
    private long? _stayedAwayAt;

    public MonsterArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        _map = server.Map;
        On<MSG_REQUEST_MAP_MONSTER_LORD_INFO>(request => Send(Describe(_map.Monsters.Lords.FirstOrDefault(lord => lord.Id == request.MonsterId))));
        On<MSG_REQUEST_MAP_ATK_MONSTER>(Attack);
        On<MSG_REQUEST_PRIVATE_MONSTER_BATTLE>(request => Battles.Begin(E_CombatType.PrivateMonster, StageOf(request.NpcId), () =>
        {
            session.Quests.Slay(request.NpcId);
            return []; // the quest has the reward
        }));
    }

    private ulong Id => Player.Role.UserId;

    /// <summary>The army of a monster stands among the dungeons.</summary>
    private int StageOf(int npcId) => Tables.Get<NPCInfoList>()._List.GetValueOrDefault(npcId)?.Stage ?? 0;

    /// <summary>The client has told the player already whatever he could know himself.</summary>
    private void Attack(MSG_REQUEST_MAP_ATK_MONSTER request)
    {
        Battles.Leave(); // who is on the map has left the last one
        var monster = request.AtkMonsterModel == EM_ATK_MONSTER_MODEL.EAtkMonsterTreasure ? _map.Monsters.GuardOf(request.AtkMonsterId)
            : _map.Monsters.All.OfType<Monster>().FirstOrDefault(monster => monster.Id == request.AtkMonsterId);
        var battle = monster == null ? null : Battles.Prepare(E_CombatType.Monster, StageOf(monster.NpcId));
        var result = battle == null ? MapRetCode.Msg_Error_Map_MonsterNotExist
            : !Features.IsOpen(Tables, Player, FunctionOpenType.怪物攻城) ? MapRetCode.Msg_Error_Map_Not_Open
            : monster is TreasureGuard guard && guard.Owner != Id && !_server.Teams.AreTogether(guard.Owner, Id) ? MapRetCode.Msg_Error_Map_NotSameTeamOrGuild
            : _map.Attack(_map.Find(Id)!, monster!);
        Send(new MSG_RESP_MAP_ATK_MONSTER { RetCode = (int)result, AtkMonsterModel = request.AtkMonsterModel });
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            return;
        }
        Session.Map.TellOwn();
        Fight(battle!, monster!, Id);
    }

    /// <summary>The captain behind whom the player sails has attacked a monster.</summary>
    /// <returns>False if the player has something else to do: then he stands by.</returns>
    public bool FightAlong(ulong captain, Monster monster)
    {
        const int secondsOfPeace = 180;
        if (!Session.IsFree || Clock.Seconds - _stayedAwayAt < secondsOfPeace || Battles.Prepare(E_CombatType.Monster, StageOf(monster.NpcId)) is not { } battle)
        {
            return false;
        }
        battle.Sum = end =>
        {
            if (end.EndType == BATTLE_RESULT_TYPE.EPrepareTimeout)
            {
                Later(0, () => Send(new MSG_PUSH_MAP_ATK_QUIT_BY_CAPTAIN())); // he doesn't wait for ever, and has the last word
                (end.EndType, end.BForceEnd) = (BATTLE_RESULT_TYPE.EPlayerExitNotStart, true);
            }
        };
        Fight(battle, monster, captain);
        return true;
    }

    /// <param name="leader">Whose home attacks.</param>
    private void Fight(Battle battle, Monster monster, ulong leader)
    {
        foreach (var hero in battle.Defender.Armys)
        {
            hero.Level += monster.Strength;
        }
        battle.CoreHealth = monster is Lord lord ? lord.Health : 0;
        battle.Win = () => monster is TreasureGuard guard ? Session.Treasures.Take(guard) : Session.Siege.Slay(monster);
        battle.Left = (hasWon, damage) =>
        {
            _map.EndFight(leader, damage, hasWon);
            _stayedAwayAt = leader != Id && battle.Started == 0 ? Clock.Seconds : null;
            Session.Map.TellOwn();
        };
        Battles.Accompany(battle, _map.FindAttackers(monster).Where(user => user != Id).Select(_server.Find).OfType<PlayerState>());
        Battles.Begin(battle);
    }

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
            RankSelf = ranks.FindIndex(damage => damage.Key == Id) + 1,
            DamageSelf = (ulong)lord.Damages.GetValueOrDefault(Id),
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
                lord.Guards.Where(static guard => !guard.IsThere).GroupBy(static guard => guard.Buff)
                    .Select(static buff => new MSG_RESP_MAP_MONSTER_LORD_INFO.Types.INNSER_ST_BUFF_INFO { BuffId = buff.Key, BuffCnt = buff.Count() }),
            },
        };
    }
}
