using BattleServerMsg;
using Google.Protobuf;
using R3;
using Vantor.Net;
using Vantor.UI.Battle;

namespace Vantor.Battle;

/// <content>The part for the server's messages before a battle: the announcement, the reply to the player's request, and the battle's data.</content>
public sealed partial class BattleScheduler
{
    private const int _stillInBattleText = 85012;

    private readonly List<IDisposable> msgDisposes = [];

    private bool _hasServerHandlers;

    /// <summary>Whether a battle is being ended because it was refused or has failed before it began.</summary>
    private bool ServerError;

    /// <summary>Registers the handlers for messages within the battle and from the servers.</summary>
    private void RegisterNetMsg()
    {
        msgDisposes.Hear<BattleMessageEnum.InitialOver>(RemoveLoadingMask);
        msgDisposes.Hear<BattleMessageEnum.BattleEnd>(OnBattleEnd);
        RegisterServerHandlers();
    }

    /// <summary>Registers the handlers for messages from the servers. Does nothing without a connection, or if they are registered already.</summary>
    internal void RegisterServerHandlers()
    {
        if (_hasServerHandlers || NetManager.GetInstance() == null)
        {
            return;
        }
        _hasServerHandlers = true;
        Hear(MSG_RESP_PREPARE_BATTLE.Parser, _ => // the server announces a battle
        {
            EnterBattle(); // ends a battle that is still open, and prepares the new one
            LoadingMask(); // hides the field while the battle is loaded
            LeaveIfDataAreMissing().Forget();
        });
        Hear(MSG_RESP_BATTLE_MAP_MOSTER.Parser, Resp_Battle_Monster);
        Hear(MSG_RESP_BATTLE.Parser, Resp_Battle);
        Hear(MSG_RESP_PRIVATE_MONSTER_BATTLE.Parser, Resp_PrivateMonsterBattle);
        Hear(MSG_RESP_BATTLE_ARENA.Parser, Resp_Battle_Arena);
        Hear(MSG_RESP_DUPLICATE_BATTLE.Parser, Resp_BattleInfo_Duplicate);
        Hear(MSG_RESP_HOMELAND_DEFENCE_BATTLE.Parser, Resp_Battle_HomelandDefense);
        Hear(MSG_RESP_BATTLE_DATA.Parser, Resp_Battle_Data);
        Hear(MSG_RESP_BATTLE_DATA_END.Parser, Resp_Battle_DataOver);
        Hear(MSG_RESP_BATTLE_START.Parser, Resp_Battle_StartBattle);
        Hear(MSG_NOTIFY_PLAYER_QUIT_BATTLE.Parser, Resp_Battle_PlayerQuited);
        Hear(MSG_RESP_BATTLE_CHANGE_TARGET.Parser, Resp_Battle_ChangeTarget);
        Hear(MSG_RESP_BATTLE_END.Parser, Resp_Battle_End);
        Hear(MSG_RESP_SYNC_FPS.Parser, Resp_SyncFPS);
        Hear(MSG_RESP_PLAYER_RACE_AURA.Parser, Resp_PlayerRaceArua);
        Hear(MSG_RESP_JOIN_BATTLE.Parser, Resp_Battle_JoinBattle);
        Hear(MSG_RESP_HOMELAND_DEFENCE_ROUND.Parser, Resp_HomelandDefenceRound);
    }

    /// <summary>Cancels a battle that another system has requested, because the server has refused it.</summary>
    public void LinkErrorAndExit(byte code, E_CombatType type) => Handler_OnLinkBattle(code, battleId: 0, type);

    private void Hear<T>(MessageParser<T> parser, Action<T> handler) where T : IMessage<T>
    {
        NetManager.GetInstance().Hear(parser, handler);
        msgDisposes.Add(Disposable.Create(static () => NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(T))));
    }

    private void Resp_Battle_Monster(MSG_RESP_BATTLE_MAP_MOSTER reply) => Handler_OnLinkBattle((byte)reply.Error, reply.BattleId, (E_CombatType)reply.Type);

    private void Resp_Battle(MSG_RESP_BATTLE reply)
    {
        // EtBattling has its own message. If the player has asked for another opponent, SelectOpponentPanel shows this one.
        if (reply.Error is not (BATTLE_ERROR_TYPE.EtNone or BATTLE_ERROR_TYPE.EtBattling) && ECombatPhase != E_CombatPhase.PREPARE)
        {
            Toast(SharedTexts.MatchFailed); // usually, there is nobody to raid
        }
        Handler_OnLinkBattle((byte)reply.Error, reply.BattleId, (E_CombatType)reply.Type);
    }

    private void Resp_PrivateMonsterBattle(MSG_RESP_PRIVATE_MONSTER_BATTLE reply) => Handler_OnLinkBattle((byte)reply.Error, reply.BattleId, (E_CombatType)reply.Type);

    private void Resp_Battle_Arena(MSG_RESP_BATTLE_ARENA reply) => Handler_OnLinkBattle((byte)reply.Error, reply.BattleId, (E_CombatType)reply.Type);

    private void Resp_BattleInfo_Duplicate(MSG_RESP_DUPLICATE_BATTLE reply) => Handler_OnLinkBattle((byte)reply.Error, reply.BattleId, (E_CombatType)reply.Type);

    private void Resp_Battle_HomelandDefense(MSG_RESP_HOMELAND_DEFENCE_BATTLE reply) => Handler_OnLinkBattle((byte)reply.Error, reply.BattleId, (E_CombatType)reply.Type);

    /// <summary>Prepares the field for the requested battle, or ends the battle if it was refused.</summary>
    /// <param name="code">A <see cref="BATTLE_ERROR_TYPE"/>.</param>
    private void Handler_OnLinkBattle(byte code, ulong battleId, E_CombatType type)
    {
        if (code != (byte)BATTLE_ERROR_TYPE.EtNone)
        {
            if (code == (byte)BATTLE_ERROR_TYPE.EtBattling)
            {
                MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(_stillInBattleText), null, isSingle: true, showCloseBtn: false);
            }
            ErrorAndExitBattle();
            SceneController.singleton.LeaveBattle(); // if a replay was running, it has just ended, but its view is still open
            return;
        }
        if (_world == null) // the player has left before there was an opponent
        {
            Send(new MSG_REQUEST_BATTLE_END { BattleId = battleId, EndType = BATTLE_RESULT_TYPE.EPlayerExit });
            return;
        }
        CreateBattleField(battleId, type);
        if (ECombatPhase == E_CombatPhase.PREPARE)
        {
            return; // the player has asked for another opponent, and is already on the field
        }
        if (!BattleKinds.Of(type).IsInsidePanel) // some battles are only shown in a small part of a panel
        {
            SceneController.singleton.EnterBattle(type); // opens the view of the battle
        }
        ECombatPhase = E_CombatPhase.PREPARE;
    }

    private void Resp_Battle_Data(MSG_RESP_BATTLE_DATA message)
    {
        if (!HasBattlefield || comp_DataMgr is not { } data)
        {
            return;
        }
        data.battleID = message.BattleId;
        data.eCombatType = (E_CombatType)message.BattleType;
        data.ePattern = E_Pattern.Battle;
        data.targetUID = message.TargetId;
        data.initiatorUID = message.InitiatorId;
        data.ownerUID = PlayerSys.OwnId;
        data.randomSeed = message.Random;
        data.size = (message.Width, message.Height);
        data.totalTime = message.TotalTime;
        data.roundTime = message.TotalTime;
        data.defBossHp = message.DefBossHp;
        data.optionDir = message.OptionalDirection;
        foreach (var player in message.Players)
        {
            BattleRoster.Resp_Battle_Add_Player(data, player);
        }
        data.st_Actions.AddRange(message.Actions);
    }

    private void Resp_Battle_DataOver(MSG_RESP_BATTLE_DATA_END message)
    {
        if (HasBattlefield && message.Error == BATTLE_ERROR_TYPE.EtNone)
        {
            comp_DataMgr!.eBattleStatus = (short)message.StartTag;
            comp_DataMgr.eCombatType = (E_CombatType)message.BattleType;
        }
        Handler_OnDataOver((byte)message.Error);
    }

    /// <summary>Builds the battle when the server has sent all data, or ends the battle after an error.</summary>
    /// <param name="code">A <see cref="BATTLE_ERROR_TYPE"/>.</param>
    private void Handler_OnDataOver(byte code)
    {
        if (code != (byte)BATTLE_ERROR_TYPE.EtNone)
        {
            ErrorAndExitBattle();
            SceneController.singleton.LeaveBattle();
            return;
        }
        serverDataOver = HasBattlefield; // the field is gone if the player has left in the meantime
        LoadWhenHidden(); // builds the battle now, or as soon as the field is hidden
    }

    /// <summary>Leaves the battle if the server doesn't send its data in time.</summary>
    private async Task LeaveIfDataAreMissing()
    {
        var deadline = Time.Now + _answerTimeout;
        await Tasks.Until(() => serverDataOver || Time.Now >= deadline, loadingTaskSource!.Token);
        if (!serverDataOver)
        {
            Log.Warning("the server hasn't sent the battle's data");
            LeaveWithoutData();
        }
    }

    /// <summary>Leaves a battle that can't be loaded, because the server hasn't sent all its data. Otherwise, the clouds would stay closed.</summary>
    private void LeaveWithoutData()
    {
        if (!UIMgr.instance.PanelOpened<SelectOpponentPanel>()) // if the player has asked for another opponent, this panel shows the message
        {
            Toast(SharedTexts.MatchFailed);
        }
        ErrorAndExitBattle();
        SceneController.singleton.LeaveBattle();
    }

    /// <summary>Ends a battle that was refused or has failed before it began, and reports this.</summary>
    private void ErrorAndExitBattle()
    {
        ServerError = true;
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleLinkResult());
        var result = new BattleMessageEnum.InitialOver { resp = _loadingFailedCode, ownPlayerId = -1, eCombatType = (E_CombatType)(-1) };
        PublishLoadingResult(result);
        FinishBattle(onFinish: null);
    }
}
