using BattleServerMsg;
using Vantor.Battle.Components;
using Vantor.Controller.Sound;

namespace Vantor.Battle;

/// <content>
/// The part for the start of the battle, after the player has chosen the side from which to attack, and for players who join or leave.
/// <see cref="Transfer2Dll"/> passes commands to the battle rules.
/// </content>
public sealed partial class BattleScheduler
{
    private const int _startSound = 328;

    /// <summary>In battles of the showdown arena, the ids of the buildings at which the player's heroes stand, by hero id.</summary>
    private Dictionary<int, int> _heroBases = [];

    /// <summary>Whether the server was asked to start the battle and hasn't answered yet.</summary>
    public bool IsStarting { get; private set; }

    /// <summary>Asks the server to start the battle.</summary>
    /// <param name="direction">The side from which the player attacks, as <see cref="E_Direction"/>.</param>
    /// <param name="angle">Degrees by which the player's island is turned.</param>
    public void Request_BattleStart(ulong battleId, int direction, int angle)
    {
        if (comp_DataMgr?.Kind.Process == E_ProcessType.Built_In)
        {
            // The client answers the request itself. The player always attacks from the left.
            MessageBroker.Default.Publish(new BattleMessageEnum.MSG_REQUEST_BATTLE_START { m_Dir = (short)E_Direction.Left });
        }
        else if (HasBattlefield)
        {
            IsStarting = true;
            // Quittag is always 1. Its meaning is unknown, and the local servers ignore it.
            Send(new MSG_REQUEST_BATTLE_START { BattleId = battleId, Direct = direction, Angle = angle, Quittag = 1 });
        }
    }

    /// <summary>Asks the server to start a battle of the showdown arena, with the heroes that the player has placed.</summary>
    public void Request_Arena_BattleStart(ulong battleId, IReadOnlyCollection<ST_HERO_BIND> heros)
    {
        IsStarting = true;
        _heroBases = heros.ToDictionary(static hero => hero.HeroId, static hero => hero.BaseId);
        Send(new MSG_REQUEST_BATTLE_START_ARENA
        {
            BattleId = battleId,
            Direct = (int)E_Direction.Left,
            PlayerId = comp_DataMgr!.ownerUID,
            Quittag = 1,
            Heros = { heros },
        });
    }

    /// <summary>Asks the server for another opponent.</summary>
    public void RequestBattle_ChangeTarget()
    {
        if (HasBattlefield)
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.ChangeTarget());
            Internal_Destroy(); // removes everything from the field
            ECSWorld_Run(); // in case the battle was paused
            Send(new MSG_REQUEST_BATTLE_CHANGE_TARGET { BattleId = comp_DataMgr!.battleID });
            serverDataOver = false;
            LeaveIfDataAreMissing().Forget();
        }
    }

    /// <summary>Moves a player's island to another side of the field. Has no effect once the island has set out.</summary>
    /// <param name="playerId">The player's number in this battle. In the server's messages, PlayerId is the user id instead.</param>
    /// <param name="dir">An <see cref="E_Direction"/>.</param>
    public void RequestBattle_ChangePlayerDir(int playerId, int dir)
    {
        if (HasBattlefield)
        {
            comp_DataMgr!.MoveDirection = dir;
            Transfer2Dll.Arrange_ChangePlayerDir(comp_DataMgr.battleID, playerId, dir);
        }
    }

    /// <summary>Turns a player's island. Has no effect once the island has set out.</summary>
    /// <param name="playerId">The player's number in this battle. In the server's messages, PlayerId is the user id instead.</param>
    /// <param name="angle">Degrees by which the island turns to the left; a multiple of 90.</param>
    public void RequestBattle_ChangePlayerAngle(int playerId, int angle)
    {
        if (HasBattlefield)
        {
            Transfer2Dll.Arrange_ChangePlayerAngle(comp_DataMgr!.battleID, playerId, angle);
        }
    }

    /// <summary>Starts the battle if the server agrees. After a refusal, the player can try again.</summary>
    private void Resp_Battle_StartBattle(MSG_RESP_BATTLE_START reply)
    {
        if (!HasBattlefield)
        {
            return;
        }
        switch (reply.Error)
        {
            case BATTLE_ERROR_TYPE.EtNone:
                RefreshOptionalDir(reply.OptionalDir);
                Handler_OnBattleStart(reply);
                break;
            case BATTLE_ERROR_TYPE.EtEnterDir:
                IsStarting = false;
                RefreshOptionalDir(reply.OptionalDir);
                Post(SysMessageTypes.SMT_Battle_Prepare_Back);
                break;
            default:
                IsStarting = false;
                MessagePanelMgr.GetInstance().ShowRefusal((int)reply.Error, $"battle {reply.BattleId} doesn't start: {reply.Error}");
                Post(SysMessageTypes.SMT_Battle_Prepare_Back);
                break;
        }
        if (reply.Error != BATTLE_ERROR_TYPE.EtNone)
        {
            onReady?.Invoke(); // shows the field, so that the player can leave
        }
    }

    /// <summary>Adds a player who joins the battle. If the local player can't join, ends the battle on this device.</summary>
    private void Resp_Battle_JoinBattle(MSG_RESP_JOIN_BATTLE message)
    {
        if (message.Error != BATTLE_ERROR_TYPE.EtNone)
        {
            if (message.Player == null || message.Player.PlayerId == comp_DataMgr?.ownerUID)
            {
                ErrorAndExitBattle();
            }
            return;
        }
        if (HasBattlefield && comp_DataMgr is { } data && message.Player != null)
        {
            RefreshOptionalDir(message.OptionalDir);
            var role = BattleRoster.Resp_Battle_Add_Player(data, message.Player);
            if (IsBuilt)
            {
                BattleRoster.TransferPlayerData(data, role);
                Preload(data, [role], includesCommonModels: false); // creates the models for this player, before the island sets out
            }
            BattleField_TriggerStart(role, role.fps, role.angle, startsForLocalPlayer: false);
        }
    }

    private void Resp_Battle_PlayerQuited(MSG_NOTIFY_PLAYER_QUIT_BATTLE message)
    {
        if (HasBattlefield && comp_DataMgr?.battleID == message.BattleId && comp_DataMgr.TryGetRoleData(message.PlayerId) is { } role)
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.TeammateExited
            {
                nickName = role.nickName,
                battleID = message.BattleId,
                userID = message.PlayerId,
            });
        }
    }

    /// <summary>Ends the battle against the former opponent. The server then sends the data of the new one.</summary>
    private void Resp_Battle_ChangeTarget(MSG_RESP_BATTLE_CHANGE_TARGET reply)
    {
        if (!HasBattlefield || comp_DataMgr is not { } data)
        {
            return;
        }
        Sys_PluginBattle.singleton.StopBattle(data.battleID);
        if (reply.Error != BATTLE_ERROR_TYPE.EtNone)
        {
            Log.Info("===========寻找对手失败========="); // no opponent was found
            ErrorAndExitBattle();
            return;
        }
        Log.Info("===========开始切换对手========="); // the opponent changes
        data.Reset();
    }

    /// <summary>Updates the bonus that a player's heroes get for their races.</summary>
    /// <param name="raceLv">Level of the bonus for heroes of the same race; 0 or -1 for none.</param>
    /// <param name="blackRaceLv">Level of the bonus for heroes of the shadow race. Only counts if <paramref name="raceLv"/> is 0 or -1.</param>
    public static void TransferPlayerRaceAura(ulong battleID, ulong userId, int raceLv, int blackRaceLv) =>
        Transfer2Dll.Arrange_PlayerRaceAura(battleID, userId, raceLv, blackRaceLv);

    private static void Resp_PlayerRaceArua(MSG_RESP_PLAYER_RACE_AURA message) =>
        TransferPlayerRaceAura(message.BattleId, message.PlayerId, message.RaceLv, message.BlackRaceLv);

    private void Resp_HomelandDefenceRound(MSG_RESP_HOMELAND_DEFENCE_ROUND message)
    {
        comp_DataMgr?.round = message.Round;
        MessageBroker.Default.Publish(new BattleMessageEnum.HomeDefendRoundChanged { round = message.Round });
    }

    /// <param name="directions">The sides that are free for an attack: bit n for direction n.</param>
    private void RefreshOptionalDir(int directions)
    {
        comp_DataMgr!.optionDir = directions;
        MessageBroker.Default.Publish(new BattleMessageEnum.Refresh_OptionalDirs { optionalDir = directions });
    }

    /// <summary>Starts the battle for the local player. If the server has chosen another side, the island moves there first.</summary>
    private void Handler_OnBattleStart(MSG_RESP_BATTLE_START reply)
    {
        var data = comp_DataMgr!;
        // If the local player is attacked, the attacker's island sets out, otherwise the player's own.
        if (data.TryGetRoleData(data.ownerUID == data.targetUID ? data.initiatorUID : data.ownerUID) is not { } role)
        {
            return;
        }
        if ((int)role.dir == reply.Dir)
        {
            Start();
        }
        else
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.Prepare_SelectDir
            {
                userID = role.userID,
                dir = reply.Dir,
                completedAction = (_, _) => Start(),
            });
        }
        onReady?.Invoke(); // shows the field, if it was hidden until both players had loaded the battle

        void Start()
        {
            if (!SoundController.singleton.IsPlaying(_startSound)) // if the player attacks, the click has begun this sound already
            {
                SoundController.singleton.PlaySound(_startSound, source: null);
            }
            BattleField_TriggerStart(role, reply.Fps, reply.Angle, startsForLocalPlayer: true);
        }
    }

    /// <summary>Makes a player's island set out. For the first player, also starts the battle.</summary>
    /// <param name="fps">The logic frame before the island sets out.</param>
    /// <param name="startsForLocalPlayer">Whether this also starts the battle for the local player, as attacker or defender.</param>
    private void BattleField_TriggerStart(RoleData role, int fps, int angle, bool startsForLocalPlayer)
    {
        var data = comp_DataMgr!;
        if (!IsBuilt)
        {
            (data.eBattleStatus, role.eBattleStatus, role.fps, role.angle) = (1, 1, fps, angle); // when the battle is loaded, it is entered as one that is running
            return;
        }
        if (data.eBattleStatus == 0) // 0 before the start, then 1
        {
            Transfer2Dll.PrepareRun(data.battleID);
            Transfer2Dll.BattleStart(data.battleID);
            PublishFieldStart();
        }
        if (startsForLocalPlayer && data.Kind.IsAutomatic)
        {
            Transfer2Dll.Arrange_Stations(data.battleID, role.userID, _heroBases); // tells the battle rules at which building each hero stands
        }
        Transfer2Dll.Arrange_PlayerStart(data.battleID, role.userID, fps + 1);
        role.eBattleStatus = 1;
        role.angle = angle;
        if (startsForLocalPlayer)
        {
            BattleStart(); // reports that the player takes part
        }
    }

    /// <summary>Reports that the battle has begun on the field. The local player may join it later.</summary>
    private void PublishFieldStart()
    {
        var data = comp_DataMgr!;
        ECombatPhase = E_CombatPhase.IN_BATTLE;
        data.eBattleStatus = 1;
        var start = new BattleMessageEnum.BattleFieldStart { battleId = data.battleID, targetID = data.targetUID, eCombatType = data.eCombatType };
        if (data.ePattern == E_Pattern.Battle) // not in a replay
        {
            Post(SysMessageTypes.SMT_Battle_BattleFieldStart, 0, start);
        }
        MessageBroker.Default.Publish(start);
    }

    /// <summary>Reports that the local player takes part from now on.</summary>
    private void BattleStart()
    {
        IsStarting = false;
        var data = comp_DataMgr!;
        var start = new BattleMessageEnum.BattleStart
        {
            battleId = data.battleID,
            ownerUID = data.ownerUID,
            targetUID = data.targetUID,
            eCombatType = data.eCombatType,
        };
        Post(SysMessageTypes.SMT_Battle_BattleStart, 0, start);
        MessageBroker.Default.Publish(start);
    }
}
