namespace Vantor.Game.WorldMap;

/// <summary>Something to be done as soon as a map is entered.</summary>
public interface IDelayTask
{
    void Execute();
}
