using ArenaMsg;
using BattleServerMsg;
using DuplicateMsg;
using Google.Protobuf;
using R3;
using Vantor.Battle.Services;
using Vantor.Net;

namespace Vantor.Battle;

/// <content>Asking for a battle.</content>
public sealed partial class BattleScheduler
{
    private const int _plunder = 1;
    private const int _pvp = 5;

    /// <summary>A battle has been asked for. Until it is over, or has failed, no other is.</summary>
    private bool Requested;

    /// <param name="markIDs">Whom or what to attack, by the kind of battle.</param>
    public void RequestBattle(E_CombatType eCombatType, params int[] markIDs)
    {
        if (Requested)
        {
            return;
        }
        Requested = true;
        switch (eCombatType)
        {
            case E_CombatType.NewcomerGuide:
                Begin(new BuiltInServer_NewcomerGuide(markIDs is [] ? [12, 13] : markIDs));
                break;
            case E_CombatType.Trial when markIDs.Length >= 3:
                Begin(new BuiltInServer_Trial(markIDs[1], markIDs[2]));
                StartWhenLoaded();
                break;
            case E_CombatType.HeroShow:
                Begin(new BuiltInServer_HeroShow([12, 13]));
                StartWhenLoaded();
                break;
            default:
                if (NewRequest(eCombatType, markIDs) is { } request)
                {
                    Send(request);
                }
                break;
        }
    }

    /// <summary>Null for a battle that this player can't ask for, or not for this target.</summary>
    private static IMessage? NewRequest(E_CombatType type, int[] markIds)
    {
        var target = markIds.FirstOrDefault();
        return type switch
        {
            E_CombatType.Plunder => new MSG_REQUEST_BATTLE { Type = _plunder, DbId = 1 },
            E_CombatType.PVP or E_CombatType.RealTime_Arena when target > 0 => new MSG_REQUEST_BATTLE { TargetId = (ulong)target, Type = _pvp },
            E_CombatType.Dungeon or E_CombatType.TeamDungeon or E_CombatType.RewardDungeon or E_CombatType.BossDungeon when target > 0 =>
                new MSG_REQUEST_DUPLICATE_BATTLE { DuplicateId = target },
            E_CombatType.Arena when markIds.Length > 0 => new MSG_REQUEST_ARENA_MATCH { MatchIndex = (uint)target },
            E_CombatType.HomeLand_Defense => new MSG_REQUEST_HOMELAND_DEFENCE_BATTLE(),
            E_CombatType.PrivateMonster when target > 0 => new MSG_REQUEST_PRIVATE_MONSTER_BATTLE { NpcId = target },
            E_CombatType.NoviceDungeon => new MSG_REQUEST_NOVICE_DUPLICATE(),
            _ => null,
        };
    }

    private static void Send(IMessage message) => NetManager.GetInstance().SendMessage_ProtoBuf(message);

    private void Begin(BuiltInServer server)
    {
        builtInServer?.Dispose();
        builtInServer = server;
        server.Process_Request();
    }

    private void StartWhenLoaded() => MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Take(1).Subscribe(loaded =>
    {
        if (loaded.resp != 0)
        {
            Request_BattleStart(comp_DataMgr!.battleID, (int)E_Direction.Left, 0);
        }
    });
}
