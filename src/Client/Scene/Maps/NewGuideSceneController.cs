using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes a map for the tutorial. The map only exists on the client. Not used yet.</summary>
public sealed class NewGuideSceneController() : MapSceneController<NewGuideSceneController, NewGuideMap>(E_ViewStatus.NEWGUIDE_MAP)
{
    protected override IMapSys<NewGuideMap> Sys => NewGuideMapSys.GetInstance();

    protected override string MapFile => GlobalInfo.GuildScene; // the same file as for the map of the guild boss

    protected override void OnMapCreated(NewGuideMap map, WorldMapData data) => NewGuideMapSys.GetInstance().Init(data);
}
