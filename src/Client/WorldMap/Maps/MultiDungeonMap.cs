using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>A dungeon for a team.</summary>
public sealed class MultiDungeonMap : MapBase
{
    public void InitDungeonInfo(DungeonSceneInfo info)
    {
    }

    protected override void PlaceHomes() => MultiDungeonSys.GetInstance().OnMapEnter();
}
