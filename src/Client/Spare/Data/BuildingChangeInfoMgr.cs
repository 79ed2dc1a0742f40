namespace Vantor.Data.Scheme.Mgr;

/// <summary>The table of what it costs to change a building into another of its kind.</summary>
public sealed class BuildingChangeInfoMgr
{
    public BuildingChangeInfoList _ChangeInfoList = SchemeTable.Read<BuildingChangeInfoList>();

    public BuildingChangeInfo? GetBuildingChangeInfo(int ChangeType) => _ChangeInfoList._List.GetValueOrDefault(ChangeType);
}
