using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>The map where a guild hunts.</summary>
public sealed class GuildHuntingSceneController() : MapSceneController<GuildHuntingSceneController, GuildHuntingMap>(E_ViewStatus.GUILDHUNTING)
{
    protected override IMapSys<GuildHuntingMap> Sys => GuildHuntingSys.GetInstance();

    protected override Action? RequestLeaving => GuildHuntingSys.GetInstance().RequestExitScene;

    protected override string MapFile => GlobalInfo.GuildHuntScene;
}
