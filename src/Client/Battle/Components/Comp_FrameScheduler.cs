namespace Vantor.Battle.Components;

/// <summary>
/// The clock of the battle. A logic frame is a step of the battle rules. A tick updates the battle's scene, usually 30 times a second. A drawn frame is
/// a new picture on the screen. All handlers are removed at the end of the battle.
/// </summary>
public sealed class Comp_FrameScheduler
{
    private static Action<GameSpeed>? onGameSpeedChanged;
    private static Action<float, float>? onBuildInTick;
    private static Action<int, int>? onInternalTimeTick;
    private static Action<int, int>? onActionTimeTick;

    /// <summary>Number of the latest tick; -1 before the first.</summary>
    public int ClientFps = -1;

    /// <summary>Number of the current logic frame; 0 until the battle starts, -1 outside of battles.</summary>
    public int ActionFps = -1;
    public GameSpeed SpeedFactor;
    public E_CombatState Status;

    /// <summary>Not used.</summary>
    public long TimeStamp;

    /// <summary>Registers a handler for each drawn frame. It receives the elapsed seconds, in the battle's time and in real time.</summary>
    public static void Register_BuildIn_Tick(Action<float, float> handler) => onBuildInTick += handler;

    public static void UnRegister_BuildIn_Tick(Action<float, float> handler) => onBuildInTick -= handler;

    /// <summary>Registers a handler for each tick. It receives the number of the tick and its length in milliseconds.</summary>
    public static void Register_Internal_TimeTick(Action<int, int> handler) => onInternalTimeTick += handler;

    public static void UnRegister_Internal_TimeTick(Action<int, int> handler) => onInternalTimeTick -= handler;

    /// <summary>Registers a handler for each logic frame. It receives the number of the frame and its length in milliseconds.</summary>
    public static void Register_Action_TimeTick(Action<int, int> handler) => onActionTimeTick += handler;

    public static void UnRegister_Action_TimeTick(Action<int, int> handler) => onActionTimeTick -= handler;

    public static void Register_GameSpeedChangedHandler(Action<GameSpeed> handler) => onGameSpeedChanged += handler;

    public static void UnRegister_GameSpeedChangedHandler(Action<GameSpeed> handler) => onGameSpeedChanged -= handler;

    /// <summary>Calls the handlers for a drawn frame, with the elapsed seconds in the battle's time and in real time.</summary>
    public static void Invoke_BuildIn_Tick(float seconds, float realSeconds) => onBuildInTick?.Invoke(seconds, realSeconds);

    /// <summary>Calls the handlers for a tick, with its number and its length in milliseconds.</summary>
    public static void Invoke_Internal_TimeTick(int fps, int sliceTime) => onInternalTimeTick?.Invoke(fps, sliceTime);

    /// <summary>Calls the handlers for a logic frame. Their exceptions are only logged, so that the battle continues.</summary>
    public static void Invoke_Action_TimeTick(int fps, int sliceTime)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(onActionTimeTick))
        {
            try
            {
                handler(fps, sliceTime);
            }
            catch (Exception error)
            {
                Log.Error(error, $"logic frame {fps}");
            }
        }
    }

    public static void Invoke_GameSpeedChange(GameSpeed speed) => onGameSpeedChanged?.Invoke(speed);

    public void Reset()
    {
        TimeStamp = 0;
        ClientFps = -1;
        ActionFps = -1;
        SpeedFactor = GameSpeed.Normal;
        Status = E_CombatState.NULL;
        onGameSpeedChanged = null;
        onBuildInTick = null;
        onInternalTimeTick = null;
        onActionTimeTick = null;
    }
}
