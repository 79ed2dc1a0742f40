namespace Vantor.Game.WorldMap;

/// <summary>A task that runs as soon as a map is entered.</summary>
public interface IDelayTask
{
    void Execute();
}
