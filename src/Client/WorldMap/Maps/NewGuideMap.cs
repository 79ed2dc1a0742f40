namespace Vantor.Game.WorldMap;

/// <summary>A map for the tutorial. It exists only on the client, and isn't used yet.</summary>
public sealed class NewGuideMap : InstanceMap
{
    protected override int BackgroundId => 4001; // a model in WorldMapRes.json

    protected override bool RequestsNearbyUnits => false;

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        LoadPathData(files.GuideSceneMapObstacles_map_txt, files.GuideSceneMapObstacles_map_pre_txt);
    }
}
