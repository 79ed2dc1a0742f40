namespace Vantor.Battle.Components;

/// <summary>
/// The clock of the battle. Three ticks can be heard: one each frame of the game, one each step of the clock, and one each logic
/// frame. Who listens does so for the whole class, and is forgotten with the battle.
/// </summary>
public sealed class Comp_FrameScheduler
{
    private static Action<GameSpeed>? onGameSpeedChanged;
    private static Action<float, float>? onBuildInTick;
    private static Action<int, int>? onInternalTimeTick;
    private static Action<int, int>? onActionTimeTick;

    /// <summary>The last client tick.</summary>
    public int ClientFps = -1;

    /// <summary>The logic frame that runs next.</summary>
    public int ActionFps = -1;
    public GameSpeed SpeedFactor;
    public E_CombatState Status;

    /// <summary>For whoever wants to note a time with the clock. A new battle begins with 0.</summary>
    public long TimeStamp;

    /// <summary>Each frame of the game, with its seconds in the battle's time and in real time.</summary>
    public static void Register_BuildIn_Tick(Action<float, float> handler) => onBuildInTick += handler;

    public static void UnRegister_BuildIn_Tick(Action<float, float> handler) => onBuildInTick -= handler;

    /// <summary>Each client tick, with its number and its milliseconds.</summary>
    public static void Register_Internal_TimeTick(Action<int, int> handler) => onInternalTimeTick += handler;

    public static void UnRegister_Internal_TimeTick(Action<int, int> handler) => onInternalTimeTick -= handler;

    /// <summary>Each logic frame, with its number and its milliseconds.</summary>
    public static void Register_Action_TimeTick(Action<int, int> handler) => onActionTimeTick += handler;

    public static void UnRegister_Action_TimeTick(Action<int, int> handler) => onActionTimeTick -= handler;

    public static void Register_GameSpeedChangedHandler(Action<GameSpeed> handler) => onGameSpeedChanged += handler;

    public static void UnRegister_GameSpeedChangedHandler(Action<GameSpeed> handler) => onGameSpeedChanged -= handler;

    public static void Invoke_BuildIn_Tick(float seconds, float realSeconds) => onBuildInTick?.Invoke(seconds, realSeconds);

    public static void Invoke_Internal_TimeTick(int fps, int sliceTime) => onInternalTimeTick?.Invoke(fps, sliceTime);

    /// <summary>An error of one who listens is his own: the frame has been computed, and counts.</summary>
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
