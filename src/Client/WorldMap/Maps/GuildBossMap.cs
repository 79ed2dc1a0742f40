using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Where a guild fights its boss.</summary>
public sealed class GuildBossMap : InstanceMap
{
    protected override int Background => 4002;

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        FindWays(files.GuildBossMapObstacles_map_txt, files.GuildBossMapObstacles_map_pre_txt);
    }

    protected override void PlaceHomes() => GuildBossSys.GetInstance().OnMapEnter();
}
