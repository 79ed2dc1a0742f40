using GameUtils;

namespace Vantor.Sys;

/// <summary>The timers that outlive a reload.</summary>
public sealed class SysTimerStatic : SysTimer_Base
{
    private static SysTimerStatic? _Instance;

    private SysTimerStatic() => ProcessWide.OnForget(static () => _Instance = null);

    public static SysTimerStatic GetInstance() => _Instance ??= new SysTimerStatic();

    public override void Clear()
    {
    }
}
