namespace Vantor.Game.WorldMap;

/// <summary>A monster that only this client shows, for a quest or the tutorial.</summary>
public sealed class PrivateMonsterData : MonsterData
{
    public override EUnitType uType => EUnitType.PrivateMonster;
}
