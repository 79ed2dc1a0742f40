using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Soldiers of one kind who defend a building. Dead soldiers return until the building is destroyed.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct SoliderArg
{
    /// <summary>Id of the defended building.</summary>
    public int baseId;
    /// <summary>Id in the hero table.</summary>
    public int tableId;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
    public int time;
    /// <summary>Number of soldiers who defend the building at the same time.</summary>
    public int num;
    /// <summary>Level of the soldiers, and also their number of stars.</summary>
    public short lv;
}
