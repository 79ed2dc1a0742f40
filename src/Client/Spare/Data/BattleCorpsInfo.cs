namespace Vantor.Sys.Battle;

/// <summary>The heroes that the player sends into a dungeon.</summary>
public sealed class BattleCorpsInfo
{
    public int DungeonId;
    public List<int> HeroIds = [];
}
