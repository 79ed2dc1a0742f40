using R3;
using Vantor.Battle.Components;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <summary>
/// The clock of a battle. Every tick updates the scene. If the server has confirmed the next logic frame, the tick also runs this frame.
/// </summary>
public sealed class Sys_FrameScheduler : ISystem
{
    /// <summary>Average length of a tick in seconds.</summary>
    private const float _tickSeconds = 0.0333f;

    [Injected] private readonly EntityFilter<Comp_TriggerMgr, Comp_FrameScheduler>? _clocks = null;
    [Injected] private readonly Comp_DataMgr? _data = null;
    private Comp_FrameScheduler? _clock;
    private IDisposable? _statusSubscription;

    /// <summary>Seconds left over from earlier updates, which weren't enough for another tick.</summary>
    private double m_TickTime;

    /// <summary>Seconds for which the battle has stood still, because the server hasn't confirmed the next logic frame.</summary>
    private float _waitSeconds;

    private static BattleScheduler Battle => BattleScheduler.singleton;

    /// <summary>
    /// Calls the handler in each logic frame until the handler returns true. The argument is the frame's length in milliseconds. The code calls a logic
    /// frame "action tick".
    /// </summary>
    public static IDisposable FromActionTick(Func<int, bool> handler)
    {
        Comp_FrameScheduler.Register_Action_TimeTick(Tick);
        return Disposable.Create(End);

        void Tick(int frame, int sliceTime)
        {
            if (handler(sliceTime))
            {
                End();
            }
        }

        void End() => Comp_FrameScheduler.UnRegister_Action_TimeTick(Tick);
    }

    /// <summary>Returns how many ticks are due.</summary>
    /// <param name="tickTime">Seconds that earlier calls haven't used for ticks. Updated for the next call.</param>
    public static int GetTickTimes(float deltaTime, ref double tickTime)
    {
        tickTime += deltaTime;
        var ticks = (int)(tickTime / _tickSeconds);
        tickTime -= ticks * _tickSeconds;
        return Math.Max(ticks, 0);
    }

    public void Init()
    {
        foreach (var (_, _, clock) in _clocks!)
        {
            _clock = clock;
            clock.Status = E_CombatState.INITIALED;
            break;
        }
        _statusSubscription = MessageBroker.Default.Receive<BattleMessageEnum.FrameStatusMsg>().Subscribe(message => _clock!.Status = (E_CombatState)message.Status);
    }

    public void Destroy() => _statusSubscription?.Dispose();

    /// <summary>Runs the ticks that are due. Before the battle, this is one in each frame of the game.</summary>
    /// <param name="deltaTime">Seconds since the last frame of the game.</param>
    public void OnUpdate(float deltaTime)
    {
        if (_clock?.Status == E_CombatState.RUNNING && Battle.ECombatPhase != E_CombatPhase.Exit && _data != null)
        {
            _clock.SpeedFactor = CalculationSpeed(_data.serverFPS, _clock.ActionFps);
            deltaTime *= _clock.SpeedFactor.GetSpeed();
            var isPreparing = Battle.ECombatPhase == E_CombatPhase.PREPARE;
            for (var ticks = isPreparing ? 1 : GetTickTimes(deltaTime, ref m_TickTime); ticks > 0; ticks--)
            {
                RunTick(_clock, _data.serverFPS, isPreparing);
            }
            var isConnected = SysMgr.GetInstance().CurStatus == GameStatus.Playing; // otherwise, the player is asked whether to connect again
            TellSlowServer(isWaiting: isConnected && Battle.ECombatPhase == E_CombatPhase.IN_BATTLE && _data.serverFPS <= _clock.ActionFps);
        }
        Comp_FrameScheduler.Invoke_BuildIn_Tick(deltaTime, Time.UnscaledDelta); // once for each drawn frame, unlike the ticks above
    }

    /// <summary>Returns the speed at which the battle should run now, and applies it to the effects on the field.</summary>
    /// <param name="maxFps">The server has confirmed all logic frames below this one.</param>
    /// <param name="curFps">The next logic frame to run.</param>
    public GameSpeed CalculationSpeed(int maxFps, int curFps)
    {
        if (Battle.ECombatPhase == E_CombatPhase.SETTLEMENT || _data!.Kind.Speed == BattleSpeed.Normal)
        {
            Battle.ChangeGameSpeed(GameSpeed.Normal); // effects may still run fast, if the battle was behind the server
            return GameSpeed.Normal;
        }
        if (_data.ePattern == E_Pattern.Record || _data.Kind.Speed == BattleSpeed.Unchanged) // Record: a replay, which is never behind a server
        {
            return Battle.CurGameSpd;
        }
        var framesBehind = maxFps - curFps;
        var speed = framesBehind switch
        {
            > 500 => GameSpeed._10X,
            > 200 => GameSpeed._8X,
            > 60 => GameSpeed._4X,
            > 30 => GameSpeed._2X,
            _ => GameSpeed.Normal,
        };
        Battle.ChangeGameSpeed(speed);
        return speed;
    }

    /// <summary>Tells the player every few seconds that the battle is waiting for the server.</summary>
    private void TellSlowServer(bool isWaiting)
    {
        const float slowSeconds = 5;
        _waitSeconds = isWaiting ? _waitSeconds + Time.UnscaledDelta : 0;
        if (_waitSeconds > slowSeconds)
        {
            _waitSeconds = 0;
            Toast(SharedTexts.ServerIsSlow);
        }
    }

    /// <summary>Runs a tick, with a logic frame if the server has confirmed one or the battle hasn't started yet.</summary>
    /// <param name="confirmed">The server has confirmed all logic frames below this one.</param>
    private static void RunTick(Comp_FrameScheduler clock, int confirmed, bool isPreparing)
    {
        var frame = clock.ActionFps; // the logic frame that is due
        var milliseconds = SharedBattleRules.FrameTime(frame);
        if (isPreparing || confirmed > frame)
        {
            Comp_FrameScheduler.Invoke_Action_TimeTick(frame, milliseconds); // runs the logic frame
        }
        Comp_FrameScheduler.Invoke_Internal_TimeTick(++clock.ClientFps, milliseconds); // updates the scene
        // If the battle has only started during this tick, its first logic frame is still due.
        if (!isPreparing && confirmed > frame && Battle.ECombatPhase is E_CombatPhase.IN_BATTLE or E_CombatPhase.SETTLEMENT)
        {
            clock.ActionFps++;
        }
    }
}
