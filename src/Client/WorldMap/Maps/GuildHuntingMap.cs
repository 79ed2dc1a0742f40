using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The map of the guild hunt.</summary>
public sealed class GuildHuntingMap : InstanceMap
{
    protected override int BackgroundId => 4022; // a model in WorldMapRes.json

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        LoadPathData(files.GuildHuntObstacles_map_txt, precomputed: files.GuildHuntObstacles_map_pre_txt);
    }

    protected override void PlaceIslands() => GuildHuntingSys.GetInstance().OnMapEnter(); // adds the islands that the server has already sent
}
