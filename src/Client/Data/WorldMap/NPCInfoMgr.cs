namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the people, monsters and places on the world map and in team dungeons.</summary>
public sealed class NPCInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public NPCInfoList aNPCInfoList = SchemeTable.CreateEmpty<NPCInfoList>();

    public NPCInfo? GetNPCInfo(int Id) => aNPCInfoList._List.GetValueOrDefault(Id);
}
