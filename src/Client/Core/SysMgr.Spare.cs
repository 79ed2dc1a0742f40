using Vantor.Battle;

namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SysMgr
{
    /// <summary>Returns the number of the battle's current logic frame, counted from 0; 0 if there is no battle.</summary>
    public static int GetBattleFPS() => BattleScheduler.singleton.ActionFps;
}
