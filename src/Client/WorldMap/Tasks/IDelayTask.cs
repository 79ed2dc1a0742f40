namespace Vantor.Game.WorldMap;

/// <summary>A task for one map, which runs when the player enters this map next.</summary>
public interface IDelayTask
{
    void Execute();
}
