namespace Vantor.Data.Scheme.Mgr;

/// <summary>Those who live on the world map: people, monsters and places.</summary>
public sealed class NPCInfoMgr
{
    public NPCInfoList aNPCInfoList = SchemeTable.Empty<NPCInfoList>();

    public NPCInfo? GetNPCInfo(int Id) => aNPCInfoList._List.GetValueOrDefault(Id);
}
