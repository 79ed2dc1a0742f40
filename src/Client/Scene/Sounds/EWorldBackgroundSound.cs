namespace Vantor.Controller.Scene;

/// <summary>The music of the world map's places: 1000 and this number is the background.</summary>
public enum EWorldBackgroundSound
{
    MainMap = 1,
    DungeonMap = 2,
    MonsterSiegeOpen = 3,
}
