namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class MonsterData
{
    public bool IsAttackStateWithNpc => IsAttackState && attackNpc != 0;
}
