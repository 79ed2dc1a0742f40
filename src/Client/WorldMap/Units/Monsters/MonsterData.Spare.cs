namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class MonsterData
{
    /// <summary>Whether the monster is attacking an NPC, as monsters do in a siege.</summary>
    public bool IsAttackStateWithNpc => IsAttackState && attackNpc != 0;
}
