namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the guild hunt: its times, and the levels of the hunting ground.</summary>
public sealed class GuildHuntInfoMgr
{
    public GuildHuntInfoList aInfoList = SchemeTable.Read<GuildHuntInfoList>();

    /// <param name="SceneId">Level of the hunting ground.</param>
    public GuildHuntSceneInfo? GetGuildHuntSceneInfo(int SceneId) => aInfoList._List.GetValueOrDefault(SceneId);
}
