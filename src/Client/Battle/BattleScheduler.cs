using R3;
using Vantor.Sys;

namespace Vantor.Battle;

/// <summary>Asks for battles and begins them. So far it knows only those that the game plays with itself.</summary>
public sealed class BattleScheduler : Sys_Singleton<BattleScheduler>
{
    private Action<BattleMessageEnum.InitialOver>? _afterLoad;

    public BattleScheduler() => MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Subscribe(result => _afterLoad?.Invoke(result));

    /// <summary>Who shows the loading of the next battle hears of its end.</summary>
    public void SetLoading(Action<BattleMessageEnum.InitialOver>? afterLoad) => _afterLoad = afterLoad;

    public void Request_BattleStart(ulong battleId, int direction, int angle)
    {
        var request = BattleMessageEnum.Create<BattleMessageEnum.MSG_REQUEST_BATTLE_START>();
        (request.m_Dir, request.m_Angle) = ((short)direction, angle);
        MessageBroker.Default.Publish(request);
    }

    public void RequestBattle_ChangeTarget() => MessageBroker.Default.Publish(BattleMessageEnum.Create<BattleMessageEnum.ChangeTarget>());
}
