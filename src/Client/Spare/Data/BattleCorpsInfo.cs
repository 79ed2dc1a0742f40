namespace Vantor.Sys.Battle;

/// <summary>Who goes into a dungeon.</summary>
public sealed class BattleCorpsInfo
{
    public int DungeonId;
    public List<int> HeroIds = [];
}
