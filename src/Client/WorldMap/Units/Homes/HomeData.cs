using MapMsg;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>The record of a player's island on the map.</summary>
public sealed class HomeData : UnitData
{
    public override EUnitType uType => EUnitType.Home;

    /// <summary>The player to whom the island belongs.</summary>
    public RoleData role { get; private set; } = new();

    /// <summary>What the island is doing, as the server has reported it.</summary>
    public EM_PLAYER_CASTLE_STATUS s_status { get; set; }

    /// <summary>Id of the unit that the status refers to, such as the attacked monster; 0 for none.</summary>
    public ulong s_statusValue { get; set; }

    /// <summary>Type of the units in <see cref="attackTargets"/>.</summary>
    public EUnitType attackTargetType { get; set; }

    /// <summary>Ids of the units that the island attacks, or that attack it.</summary>
    public List<ulong> attackTargets { get; set; } = [];

    /// <summary>Whether the player is in a battle or about to begin one.</summary>
    public bool IsBattleState => s_status is >= EM_PLAYER_CASTLE_STATUS.EAtkMonsterPrepare and <= EM_PLAYER_CASTLE_STATUS.EBeAtk;

    public void SetRole(RoleData newRole) => role = newRole;

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var home = (HomeData)source;
        role = new RoleData();
        role.CloneFrom(home.role);
        s_status = home.s_status;
        s_statusValue = home.s_statusValue;
        attackTargetType = home.attackTargetType;
        attackTargets = [.. home.attackTargets];
    }
}
