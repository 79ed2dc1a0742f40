using GameUtils;
using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Services;

namespace Vantor.Battle;

/// <summary>The battle of this device, from the request for it to its end. There is one at a time.</summary>
public sealed partial class BattleScheduler : Singleton<BattleScheduler>
{
    private E_CombatPhase eCombatPhase = E_CombatPhase.Exit;

    /// <summary>Answers instead of the game server.</summary>
    private BuiltInServer? builtInServer;

    private BattleScheduler()
    {
        _curtain = new BattleCurtain(() => Internal_OnDataOver().Forget());
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(OnBattleEnd);
        ProcessWide.OnForget(() => comp_FrameScheduler?.Reset());
    }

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

    public void ChangeGameSpeed(GameSpeed speed)
    {
        if (comp_FrameScheduler is { } clock && clock.SpeedFactor != speed)
        {
            clock.SpeedFactor = speed;
            Comp_FrameScheduler.Invoke_GameSpeedChange(speed);
        }
    }

    /// <summary>The server has announced a battle. Another one still open ends now.</summary>
    private void EnterBattle()
    {
        if (ECombatPhase != E_CombatPhase.Exit)
        {
            FinishBattle(null);
            UIMgr.instance.CloseAll();
        }
        ECombatPhase = E_CombatPhase.Enter;
        world = new EntityWorld();
    }
}
