namespace Vantor.Controller.Scene;

/// <summary>The music for places on the world map. Its id among all background music is 1000 plus this number.</summary>
public enum EWorldBackgroundSound
{
    MainMap = 1,

    /// <summary>A team dungeon, or the area of a monster siege on the main map.</summary>
    DungeonMap = 2,

    /// <summary>The main map while a monster siege is under way.</summary>
    MonsterSiegeOpen = 3,
}
