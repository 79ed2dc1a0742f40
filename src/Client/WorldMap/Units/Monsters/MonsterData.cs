namespace Vantor.Game.WorldMap;

/// <summary>A monster: something on the map that players attack.</summary>
public abstract partial class MonsterData : UnitData
{
    /// <summary>Its row among the people and monsters.</summary>
    public int npcId { get; set; }

    public List<ulong> attackPlayers { get; set; } = [];

    /// <summary>Whom a siege monster attacks; 0 for nobody.</summary>
    public ulong attackNpc { get; set; }

    /// <summary>It has only just come.</summary>
    public bool isFirstCreated { get; set; }

    public bool IsAttackState => state == EUnitState.Attack;

    public bool IsAttackedWithAnyPlayer => IsAttackState && attackPlayers.Count > 0;

    public bool IsAttackedWithAnyPlayerExcludeTeammate =>
        IsAttackedWithAnyPlayer && !attackPlayers.Exists(TeamController.singleton.IsTeammateToSelf);

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var monster = (MonsterData)source;
        npcId = monster.npcId;
        attackPlayers = [.. monster.attackPlayers];
        attackNpc = monster.attackNpc;
        isFirstCreated = monster.isFirstCreated;
    }
}
