namespace Vantor.Data.Scheme.Info;

/// <summary>The data of a building together with its values at one level.</summary>
public sealed class BuildingInfo
{
    public BuildingBaseInfo aBuildingBaseInfo;
    public BuildingLevelInfo aBuildingLevelInfo;
}
