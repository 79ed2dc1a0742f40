/*
 * Binds the shared map controller to the guild hunt by supplying its view status, map system, exit
 * request and map file; opening and closing are inherited unchanged.
 */
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes the map of the guild hunt.</summary>
public sealed class GuildHuntingSceneController() : MapSceneController<GuildHuntingSceneController, GuildHuntingMap>(E_ViewStatus.GUILDHUNTING)
{
    protected override IMapSys<GuildHuntingMap> Sys => GuildHuntingSys.GetInstance();

    protected override Action? RequestLeaving => GuildHuntingSys.GetInstance().RequestExitScene;

    protected override string MapFile => GlobalInfo.GuildHuntScene;
}
