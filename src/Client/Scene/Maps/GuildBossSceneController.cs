using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes the map where a guild fights its boss. The main screen stays visible while this map is loading.</summary>
public sealed class GuildBossSceneController() : MapSceneController<GuildBossSceneController, GuildBossMap>(E_ViewStatus.GUILD_BOSS)
{
    protected override IMapSys<GuildBossMap> Sys => GuildBossSys.GetInstance();

    protected override Action? RequestLeaving => GuildBossSys.GetInstance().RequestExitGuildBoss;

    protected override string MapFile => GlobalInfo.GuildScene;

    /// <summary>Closes the map, but keeps it for the player's return.</summary>
    public override void CloseScene()
    {
        base.CloseScene();
        HideMainUI();
    }

    /// <summary>Frees the map, because the player has left it for good.</summary>
    public override void LeaveScene()
    {
        base.LeaveScene();
        GuildBossSys.GetInstance().Clear();
        HideMainUI();
    }

    /// <summary>Hides the main screen. The next view shows it again if necessary.</summary>
    private static void HideMainUI() => Post(SysMessageTypes.SMT_UI_HideMainUI);
}
