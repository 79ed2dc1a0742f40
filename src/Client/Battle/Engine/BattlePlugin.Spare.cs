using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class BattlePlugin
{
    public static void Do_ClearBattleData(ulong battleId) => BattleLibrary.ClearBattleData(battleId);

    public static void Do_ChangeArmyCreateType(ulong battleId, int playerId, short type) => BattleLibrary.ChangeArmyCreateType(battleId, playerId, type);

    public static void Do_RecordPlayerOperationArg(ulong battleId, in OperationArg arg) => BattleLibrary.RecordPlayerOperationArg(battleId, in arg);

    public static void Do_Process(ulong battleId) => BattleLibrary.Process(battleId);
}
