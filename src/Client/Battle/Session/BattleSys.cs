using Vantor.Battle;

namespace Vantor.Sys.Battle;

/// <summary>Begins and ends with the game what there is once for all battles.</summary>
public sealed class BattleSys : Sys_Singleton<BattleSys>, ISubSys
{
    public void RegisterMessageCallback() => BattleScheduler.singleton.RegisterNetMsg();

    public void Clear() => BattleScheduler.singleton.FinishBattle(null);
}
