namespace Vantor.Controller.Scene;

/// <summary>The music for places on the world map. Its id among all background music is 1000 plus this number.</summary>
public enum EWorldBackgroundSound
{
    MainMap = 1,
    DungeonMap = 2,
    MonsterSiegeOpen = 3,
}
