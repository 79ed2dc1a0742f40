using GameUtils;

namespace Vantor.Sys;

/// <summary>The timers that are kept when the player returns to the login.</summary>
public sealed class SysTimerStatic : SysTimer_Base
{
    private static SysTimerStatic? _Instance;

    private SysTimerStatic() => ProcessWide.AddReset(static () => _Instance = null);

    public static SysTimerStatic GetInstance() => _Instance ??= new SysTimerStatic();

    public override void Clear()
    {
    }
}
