using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class BattlePlugin
{
    /// <summary>Removes everything that has been added to a battle, so that it can be set up again.</summary>
    public static void Do_ClearBattleData(ulong battleId) => BattleLibrary.ClearBattleData(battleId);

    /// <summary>Sets how the heroes of a defending player enter the field.</summary>
    /// <param name="type">1 if the player sends the heroes, 0 if they enter on their own.</param>
    public static void Do_ChangeArmyCreateType(ulong battleId, int playerId, short type) => BattleLibrary.ChangeArmyCreateType(battleId, playerId, type);

    /// <summary>Passes an action of a recorded battle to the battle rules.</summary>
    public static void Do_RecordPlayerOperationArg(ulong battleId, in OperationArg arg) => BattleLibrary.RecordPlayerOperationArg(battleId, in arg);

    /// <summary>Computes the next logic frame, with the usual length.</summary>
    public static void Do_Process(ulong battleId) => BattleLibrary.Process(battleId);
}
