namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that only this client shows, for a quest or the tutorial.</summary>
public sealed class PrivateMonsterData : LocalMonsterData
{
    public override EUnitType uType => EUnitType.PrivateMonster;
}
