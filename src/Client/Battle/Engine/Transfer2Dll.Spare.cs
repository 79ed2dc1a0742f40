using BattleServerMsg;

namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class Transfer2Dll
{
    /// <summary>Passes an action of a recorded battle on to the battle rules.</summary>
    public static void Arrange_RecordOperationArg(ulong battleId, ST_ACTION action)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_RecordPlayerOperationArg(battleId, ToArg(action));
        }
    }
}
