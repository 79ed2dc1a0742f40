using Vantor.Battle;

namespace Vantor.Sys.Battle;

/// <summary>Registers the messages of battles when the game starts, and ends a running battle when the player leaves the game.</summary>
public sealed class BattleSys : Sys_Singleton<BattleSys>, ISubSys
{
    /// <summary>Registers the messages from the servers, in case there was no connection when the BattleScheduler was created.</summary>
    public void RegisterMessageCallback() => BattleScheduler.singleton.RegisterServerHandlers();

    public void Clear() => BattleScheduler.singleton.FinishBattle(onFinish: null);
}
