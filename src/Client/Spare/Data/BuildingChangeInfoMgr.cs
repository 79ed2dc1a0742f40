namespace Vantor.Data.Scheme.Mgr;

/// <summary>The table with the prices for changing a building into another one.</summary>
public sealed class BuildingChangeInfoMgr
{
    public BuildingChangeInfoList _ChangeInfoList = SchemeTable.Read<BuildingChangeInfoList>();

    /// <param name="ChangeType">Number of a group of buildings that can be changed into each other, as in <see cref="BuildingBaseInfo.ChangeType"/>.</param>
    public BuildingChangeInfo? GetBuildingChangeInfo(int ChangeType) => _ChangeInfoList._List.GetValueOrDefault(ChangeType);
}
