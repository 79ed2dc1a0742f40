using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes the map of the borderland, where players fight each other.</summary>
public sealed class BorderlandSceneController() : MapSceneController<BorderlandSceneController, BorderlandMap>(E_ViewStatus.BORDERLAND)
{
    protected override IMapSys<BorderlandMap> Sys => BorderlandSys.GetInstance();

    protected override Action? RequestLeaving => BorderlandSys.GetInstance().RequestExit;

    protected override string MapFile => GlobalInfo.PVPMapScene;
}
