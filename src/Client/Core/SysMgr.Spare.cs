using Vantor.Battle;

namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SysMgr
{
    /// <summary>Returns the number of the current battle's frame.</summary>
    public static int GetBattleFPS() => BattleScheduler.singleton.ActionFps;
}
