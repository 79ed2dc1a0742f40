using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The map of the borderland, where players fight each other.</summary>
public sealed class BorderlandMap : InstanceMap
{
    protected override int BackgroundId => 4023; // a model in WorldMapRes.json

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        LoadPathData(files.PVPMapObstacles_map_txt, files.PVPMapObstacles_map_pre_txt);
    }

    protected override void PlaceIslands() => BorderlandSys.GetInstance().OnMapEnter(); // adds the islands that the server has already sent
}
