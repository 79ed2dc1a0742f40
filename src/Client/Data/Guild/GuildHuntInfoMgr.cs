namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the guild hunt: its times and scenes.</summary>
public sealed class GuildHuntInfoMgr
{
    public GuildHuntInfoList aInfoList = SchemeTable.Read<GuildHuntInfoList>();

    public GuildHuntSceneInfo? GetGuildHuntSceneInfo(int SceneId) => aInfoList._List.GetValueOrDefault(SceneId);
}
