using Vantor.Battle;

namespace Vantor.Sys.Battle;

/// <summary>Registers the handlers for messages about battles when the game starts. Ends a running battle when the player leaves the game.</summary>
public sealed class BattleSys : Sys_Singleton<BattleSys>, ISubSys
{
    /// <summary>Registers the handlers for the servers' messages, unless the BattleScheduler has already done so.</summary>
    public void RegisterMessageCallback() => BattleScheduler.singleton.RegisterServerHandlers();

    public void Clear() => BattleScheduler.singleton.FinishBattle(onFinish: null);
}
