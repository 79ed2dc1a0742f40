using Vantor.Game.Building;

namespace Vantor.Game.Alliance;

/// <summary>Creates the objects of guild buildings, in the territory's editor and on the world map.</summary>
public sealed class AllianceBuilding : MapLayoutBuilding
{
    /// <summary>Grid cells per unit of the sizes in the table.</summary>
    private const int _cellsPerUnit = 2;

    public static new AllianceBuilding GetInstance() => Sys_Singleton<AllianceBuilding>.GetInstance();

    internal override BuildingBaseInfo? InfoOf(int buildingID) => SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(buildingID) is { } info
        // The race of a core decides how the ground of its island looks. All guild territories have the ground of race 1.
        ? new BuildingBaseInfo { Width = (byte)(info.Width * _cellsPerUnit), Height = (byte)(info.Height * _cellsPerUnit), Race = 1 }
        : null;
}
