using Vantor.Game.WorldMap.StateMachine;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>A monster of the siege marches against the people of the map, and fights players first.</summary>
public sealed partial class SiegeMonsterLogic : MonsterLogic
{
    private readonly MoveState moveState;

    public SiegeMonsterLogic() => moveState = new MoveState(this);

    protected override bool ChangesTargets => false;

    /// <summary>What is no path changes nothing.</summary>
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
