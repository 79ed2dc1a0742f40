using Vantor.Game.WorldMap.StateMachine;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>
/// The logic of a monster that marches to an NPC and attacks it in a siege. The monsters of a guild's hunt have the same logic, but don't march.
/// </summary>
public sealed partial class SiegeMonsterLogic : MonsterLogic
{
    private readonly MoveState moveState;

    public SiegeMonsterLogic() => moveState = new MoveState(this);

    protected override bool ChangesTargets => false; // the monster keeps its targets until the battle is over

    /// <summary>Makes the monster march along a path. Does nothing if the path is null or invalid.</summary>
    public void BeginMoveFollowPath(PathData? path)
    {
        if (path != null && moveState.SetEnterParams(path))
        {
            data.state = EUnitState.Move;
            NotifyDataChanged();
        }
    }

    protected override UnitState FindState(EUnitState state) => state == EUnitState.Move ? moveState : base.FindState(state);

    protected override void SetTargets()
    {
        if (monster.attackPlayers.Count > 0)
        {
            base.SetTargets();
        }
        else if (monster.attackNpc != 0)
        {
            attackState.SetEnterParams(EUnitType.SiegeNpc, [monster.attackNpc]);
        }
    }
}
