using GameUtils;
using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Define;

namespace Vantor.Battle;

/// <summary>The battle of this device, from the request for it to its end. There is one at a time.</summary>
public sealed partial class BattleScheduler : Singleton<BattleScheduler>
{
    private Action<BattleMessageEnum.InitialOver>? onAfterLoad;
    private E_CombatPhase eCombatPhase = E_CombatPhase.Exit;

    private BattleScheduler() => MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Subscribe(result => onAfterLoad?.Invoke(result));

    /// <summary>How many logic frames have run.</summary>
    public int ActionFps => comp_FrameScheduler?.ActionFps ?? 0;

    public int NextAFPS => ActionFps + 1;

    /// <summary>Milliseconds of the last client tick.</summary>
    public int CSliceTime { get; private set; }

    /// <summary>Milliseconds of the last logic frame.</summary>
    public int SSliceTime { get; private set; }

    public GameSpeed CurGameSpd => comp_FrameScheduler?.SpeedFactor ?? GameSpeed.Normal;

    /// <summary>What has ended can only be left.</summary>
    public E_CombatPhase ECombatPhase
    {
        get => eCombatPhase;
        set => eCombatPhase = eCombatPhase == E_CombatPhase.SETTLEMENT && value != E_CombatPhase.Exit ? eCombatPhase : value;
    }

    /// <summary>Who shows the loading of the next battle hears of its end.</summary>
    public void SetLoading(Action<BattleMessageEnum.InitialOver>? afterLoad) => onAfterLoad = afterLoad;

    public void ChangeGameSpeed(GameSpeed speed)
    {
        if (comp_FrameScheduler is { } clock && clock.SpeedFactor != speed)
        {
            clock.SpeedFactor = speed;
            Comp_FrameScheduler.Invoke_GameSpeedChange(speed);
        }
    }

    public void Request_BattleStart(ulong battleId, int direction, int angle)
    {
        var request = BattleMessageEnum.Create<BattleMessageEnum.MSG_REQUEST_BATTLE_START>();
        (request.m_Dir, request.m_Angle) = ((short)direction, angle);
        MessageBroker.Default.Publish(request);
    }

    public void RequestBattle_ChangeTarget() => MessageBroker.Default.Publish(BattleMessageEnum.Create<BattleMessageEnum.ChangeTarget>());
}
