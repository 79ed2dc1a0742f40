namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster, which players can attack.</summary>
public abstract partial class MonsterData : UnitData
{
    /// <summary>Row id in the table of NPCs, which includes monsters.</summary>
    public int npcId { get; set; }

    /// <summary>Ids of the players who attack the monster. It fights the first of them.</summary>
    public List<ulong> attackPlayers { get; set; } = [];

    /// <summary>Id of the NPC that a siege monster attacks; 0 for none.</summary>
    public ulong attackNpc { get; set; }

    /// <summary>Whether the monster was new on the map when the server last reported it. Only set for monsters that can appear with an effect.</summary>
    public bool isFirstCreated { get; set; }

    /// <summary>Whether the monster is in a battle, against players or an NPC.</summary>
    public bool IsAttackState => state == EUnitState.Attack;

    /// <summary>Whether players attack the monster.</summary>
    public bool IsAttackedWithAnyPlayer => IsAttackState && attackPlayers.Count > 0;

    /// <summary>Whether the monster is attacked, but only by players outside this player's team.</summary>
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
