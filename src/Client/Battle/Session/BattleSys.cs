using Vantor.Battle;

namespace Vantor.Sys.Battle;

/// <summary>Begins and ends with the game what there is once for all battles.</summary>
public sealed class BattleSys : Sys_Singleton<BattleSys>, ISubSys
{
    /// <summary>The session has done so when it was made, unless there was no connection yet.</summary>
    public void RegisterMessageCallback() => BattleScheduler.singleton.HearServers();

    public void Clear() => BattleScheduler.singleton.FinishBattle(null);
}
