using GameUtils;

namespace Vantor.Sys;

/// <summary>The timers that are cleared when the player returns to the login.</summary>
public sealed class SysTimer : SysTimer_Base
{
    private static SysTimer? _Instance;

    private SysTimer() => ProcessWide.AddReset(static () => _Instance = null);

    public static SysTimer GetInstance() => _Instance ??= new SysTimer();
}
