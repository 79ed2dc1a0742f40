using BattleServerMsg;
using Google.Protobuf;

namespace Vantor.Battle.Services;

/// <summary>Runs a battle between heroes that presents their skills.</summary>
public sealed class BuiltInServer_HeroShow : BuiltInServer
{
    public BuiltInServer_HeroShow() => Answer<BattleMessageEnum.MSG_REQUEST_HEROSHOW>(static request =>
    {
        Log.Info("收到消息: BattleMessageEnum.MSG_REQUEST_HEROSHOW 开始英雄展示的战斗"); // "Message received: … Starts the battle that presents heroes."
        return new()
        {
            m_eCombatType = E_CombatType.HeroShow,
            m_Participants = GetParticipants(request.m_ParticipantIDs, request.m_DungeonIDs),
        };
    });

    private protected override void Process_BattleStart_Request()
    {
        Log.Info("收到消息: BattleMessageEnum.MSG_REQUEST_BATTLE_START 战斗开始"); // "Message received: … The battle begins."
        base.Process_BattleStart_Request();
    }

    private protected override void DoSimulateSendMsg(IMessage message, string step = "")
    {
        if (message is not (MSG_RESP_SYNC_FPS or MSG_RESP_JOIN_BATTLE))
        {
            Log.Info($"发送本地模拟消息: {step}.{message.Descriptor.Name}"); // "Sends a simulated message."
        }
        base.DoSimulateSendMsg(message, step);
    }
}
